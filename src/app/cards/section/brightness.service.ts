import { inject, Injectable } from '@angular/core';
import { ScreenBrightness } from '@capacitor-community/screen-brightness';
import { AFTER_ANY_PAUSE, type LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { ignore } from '@common/utils/ignore';

/** Turns the screen up for the reader at the till. One for the app, because two tabs have a cards page. */
@Injectable({ providedIn: 'root' })
export class BrightnessService implements LifecycleConsumer {
  private holders = 0;
  /** Set only while the brightness is raised. */
  private defaultBrightness?: number;
  /** One call at a time: otherwise the raised brightness could be read as the one to go back to. */
  private calls: Promise<void> = Promise.resolve();

  constructor() {
    inject(LifecycleService).registerConsumer(this, AFTER_ANY_PAUSE);
  }

  /** Keeps the screen at full brightness until the returned function is called. */
  raise(): () => void {
    this.count(1);
    return () => this.count(-1);
  }

  /** The brightness is the whole phone's. An iPhone also sets its own when it wakes, so each return raises it anew. */
  vemoLifecycleOnAppPaused(): void {
    this.inTurn(() => this.restore());
  }

  vemoLifecycleOnAppResumed(): void {
    this.inTurn(() => this.adjust());
  }

  private count(change: number): void {
    this.holders += change;
    this.inTurn(() => this.adjust());
  }

  private inTurn(call: () => Promise<void>): void {
    this.calls = this.calls.then(call).catch(ignore);
  }

  private adjust(): Promise<void> {
    return this.holders ? this.turnUp() : this.restore();
  }

  private async turnUp(): Promise<void> {
    if (this.defaultBrightness !== undefined) return;
    const { brightness } = await ScreenBrightness.getBrightness();
    await ScreenBrightness.setBrightness({ brightness: 1 });
    this.defaultBrightness = brightness;
  }

  private async restore(): Promise<void> {
    const brightness = this.defaultBrightness;
    this.defaultBrightness = undefined;
    if (brightness !== undefined) await ScreenBrightness.setBrightness({ brightness });
  }
}

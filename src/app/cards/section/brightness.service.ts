import { Injectable } from '@angular/core';
import { ScreenBrightness } from '@capacitor-community/screen-brightness';
import { ignore } from '@common/utils/ignore';

/** Turns the screen up for the reader at the till. One for the app, because two tabs have a cards page. */
@Injectable({ providedIn: 'root' })
export class BrightnessService {
  private holders = 0;
  /** Set only while the brightness is raised. */
  private defaultBrightness?: number;
  /** One call at a time: otherwise the raised brightness could be read as the one to go back to. */
  private calls: Promise<void> = Promise.resolve();

  /** Keeps the screen at full brightness until the returned function is called. */
  raise(): () => void {
    this.count(1);
    return () => this.count(-1);
  }

  private count(change: number): void {
    this.holders += change;
    this.calls = this.calls.then(() => (this.holders ? this.turnUp() : this.restore())).catch(ignore);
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

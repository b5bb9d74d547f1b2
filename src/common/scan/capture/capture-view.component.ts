import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { Barcode } from './barcode';

@Component({
  selector: 'vemo-capture-view',
  templateUrl: './capture-view.component.html',
  styleUrl: './capture-view.component.scss',
  imports: [IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CaptureViewComponent {
  readonly stream = input<MediaStream | null>(null);
  readonly cameraMissing = input(false);
  readonly capturing = input(false);
  readonly outline = input<Barcode['corners']>();
  readonly typed = output<string>();

  readonly video = viewChild<ElementRef<HTMLVideoElement>>('video');

  protected readonly text = signal('');
  protected readonly canSubmit = computed(() => this.capturing() && !!this.text().trim());
  protected readonly points = computed(() =>
    this.outline()
      ?.map(({ x, y }) => `${100 * x},${100 * y}`)
      .join(' '),
  );

  protected submit(event: Event, field: HTMLInputElement): void {
    event.preventDefault();
    if (!this.canSubmit()) return;
    const text = this.text();
    this.text.set((field.value = ''));
    this.typed.emit(text);
  }
}

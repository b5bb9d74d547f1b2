import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { gift, trophy } from 'ionicons/icons';

const GLYPHS = new Map<string | undefined, string>([
  ['trophy', trophy],
  ['gift', gift],
]);

/** The round mark of a coupon's kind. It is decoration, and takes no room for the kind "none". */
@Component({
  selector: 'app-dc-badge',
  template: `
    @if (glyph(); as glyph) {
      <ion-icon [icon]="glyph" />
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: 32px;
      height: 32px;
      border-radius: 50%;
      background: var(--vemo-gold);
      box-shadow: 0 0 0 2px var(--vemo-surface);
      color: var(--vemo-surface);
      font-size: 20px;
    }

    :host(.small) {
      width: 20px;
      height: 20px;
      font-size: 13px;
    }

    :host(.medium) {
      width: 24px;
      height: 24px;
      font-size: 15px;
    }

    :host(.disabled) {
      background: var(--vemo-line-strong);
    }
  `,
  imports: [IonIcon],
  host: {
    'aria-hidden': 'true',
    '[class]': 'size()',
    '[class.disabled]': 'disabled()',
    '[style.display]': 'iconType() === "none" ? "none" : null',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcBadgeComponent {
  readonly iconType = input<string>();
  readonly size = input<'small' | 'medium' | 'large'>('large');
  readonly disabled = input(false, { transform: booleanAttribute });

  protected readonly glyph = computed(() => GLYPHS.get(this.iconType()));
}

import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { DisplayImage } from '@app/core/notifications/notifications.actions';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';

/** The arrow with an appliance's energy class. A tap shows the whole label. */
@Component({
  selector: 'app-energy-class',
  template: `
    @let name = 'app.product.energyClass' | translate: { energyClass: energyClass() };
    @if (energyClassImg()?.url; as url) {
      <button type="button" aria-haspopup="dialog" [attr.aria-label]="name" (click)="openOverlayImage($event, url)">
        <span class="arrow" [attr.data-class]="energyClass()"></span>
      </button>
    } @else {
      <span class="arrow" role="img" [attr.aria-label]="name" [attr.data-class]="energyClass()"></span>
    }
  `,
  styleUrl: './energy-class.component.scss',
  imports: [TranslatePipe],
  host: { '[class.small]': 'smallSize()', '[style.--class-color]': 'energyClassColor()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EnergyClassComponent {
  private readonly store = inject(Store);

  readonly energyClass = input<string>();
  readonly energyClassColor = input<string>();
  readonly energyClassImg = input<{ url?: string }>();
  readonly smallSize = input(false, { transform: booleanAttribute });

  protected openOverlayImage(tap: Event, url: string): void {
    tap.stopPropagation();
    this.store.dispatch(new DisplayImage({ ev: tap, url }));
  }
}

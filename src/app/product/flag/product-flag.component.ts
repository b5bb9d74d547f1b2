import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProductFlag } from '../product.model';

/** Up to three small ribbons: the first flag or "new", the wine club's offer, the wine fair. Takes no room without. */
@Component({
  selector: 'app-product-flag',
  template: `
    @if (flag(); as flag) {
      @switch (flag.type) {
        @case ('WINE_LABEL') {
          <img loading="lazy" class="wine-label" [src]="labelUrl(flag.text)" [alt]="flag.text" />
        }
        @case ('dspClosed') {
          <span class="paused">{{ flag.text | translate }}</span>
        }
        @default {
          <span [class.new]="isNew() || flag.type === 'NOVELTY'">{{ flag.text }}</span>
        }
      }
    } @else if (isNew()) {
      <span class="new">{{ 'app.general.new' | translate }}</span>
    }
    @if (uvaliaClubOfferBadge()) {
      <span class="club">
        <b>{{ 'uvalia.club.cluboffer' | translate }}</b> {{ 'uvalia.club.cluboffer.formembersonly' | translate }}
      </span>
    }
    @if (wineFair()) {
      <span class="fair">{{ 'product.badge.winefair.text' | translate }}</span>
    }
  `,
  styleUrl: './product-flag.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductFlagComponent {
  readonly flags = input<readonly ProductFlag[] | null>();
  readonly isNew = input(false, { transform: booleanAttribute });
  readonly uvaliaClubOfferBadge = input(false, { transform: booleanAttribute });
  readonly wineFair = input(false, { transform: booleanAttribute });

  protected readonly flag = computed(() => this.flags()?.[0]);

  protected labelUrl(name: string): string {
    return `${URLS.HOST}${URLS.ASSETS.LABELS}/${encodeURIComponent(name)}.svg`;
  }
}

import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { TranslatePipe } from '@ngx-translate/core';

interface Banner {
  logo: { name: string; width: number; height: number };
  art: string;
  text: string;
  smallPrint?: string;
}

const NO_CAMPAIGNS = 'app.components.uvalia.bannerWine.campaign.excluded';

const BANNERS: Partial<Record<string, Banner>> = {
  m_2511: {
    logo: { name: 'Uvalia_Prestige', width: 240, height: 46 },
    art: 'wine',
    text: 'app.components.uvalia.bannerWine.title',
    smallPrint: 'app.components.uvalia.bannerWine.disclaimer.message',
  },
  m_2510: { logo: { name: 'Uvalia_Terroir', width: 144, height: 96 }, art: 'grapes', text: NO_CAMPAIGNS },
  m_2509: { logo: { name: 'Uvalia_Club', width: 216, height: 80 }, art: 'cheese', text: NO_CAMPAIGNS },
};

/** Heads the list of a wine sub-shop. For any other category it is nothing. */
@Component({
  selector: 'app-banner-wine',
  template: `
    @if (banner(); as banner) {
      <div>
        <img class="art" alt="" [src]="'assets/illustrations/' + banner.art + '.webp'" />
        <img
          class="logo"
          alt=""
          [src]="labels + '/' + banner.logo.name + '.svg'"
          [width]="banner.logo.width"
          [height]="banner.logo.height"
        />
        <p [innerHTML]="banner.text | translate | safeHtml"></p>
        @if (banner.smallPrint) {
          <small [innerHTML]="banner.smallPrint | translate | safeHtml"></small>
        }
      </div>
    }
  `,
  styleUrl: './banner-wine.component.scss',
  imports: [SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BannerWineComponent {
  readonly activeBannerCategory = input.required<string>();

  protected readonly labels = URLS.HOST + URLS.ASSETS.LABELS;
  protected readonly banner = computed(() => BANNERS[this.activeBannerCategory()]);
}

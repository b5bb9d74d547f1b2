import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RedirectType } from '@app/auth/auth.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { injectWebSitePageUrl } from '@app/auth/web-site-page';
import { URLS } from '@app/core/environment/urls';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { OpenUrlInSystemBrowser } from '@app/shell/app/app.actions';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { helpCircleOutline, mailOutline } from 'ionicons/icons';
import { MenuRowComponent } from './menu-row.component';
import { SubPageComponent } from './sub-page.component';

const { FAQ_DE, FAQ_EN, FAQ_FR, FAQ_IT } = URLS.CUSTOMER_SERVICE;
const FAQ = { de: FAQ_DE, fr: FAQ_FR, it: FAQ_IT, en: FAQ_EN };

@Component({
  selector: 'app-customer-service',
  template: `
    <app-sub-page heading="app.customerService.pageTitle">
      <div class="group">
        <p>
          @let phone = 'app.customerService.phone' | translate;
          <a [href]="'tel:' + phone">{{ phone }}</a>
          <small [innerHTML]="'app.customerService.about' | translate | safeHtml"></small>
        </p>
        <p class="address" [innerHTML]="'app.customerService.address' | translate | safeHtml"></p>
      </div>

      <div>
        <div class="group">
          <app-menu-row
            label="app.customerService.faqLabel"
            [icon]="icons.helpCircleOutline"
            (click)="goToFaqWebsite()"
          />
          <app-menu-row
            label="app.customerService.outWebsite"
            [icon]="icons.mailOutline"
            (click)="goToCustomerServiceWebsite()"
          />
        </div>
        <div class="note">{{ 'app.customerService.helpText' | translate }}</div>
      </div>

      @if (isLoggedIn() && account(); as account) {
        <dl class="group">
          <dt>{{ 'app.customerService.customerIdLabel' | translate }}</dt>
          <dd>{{ account.customerId }}</dd>
        </dl>
      }
    </app-sub-page>
  `,
  styles: `
    @use './page' as *;

    .group {
      @include group;
    }

    p {
      @include text-row;
    }

    a {
      @include heading(figure);
      @include touch-margin;
      text-decoration: none;
    }

    small {
      @include note;
      display: block;
      margin-inline: 0;
    }

    .address {
      border-top: 1px solid var(--vemo-line);
    }

    .note {
      @include note;
      margin-bottom: var(--vemo-space-2);
    }

    dl {
      @include value-row;
    }

    dd {
      user-select: text;
    }
  `,
  imports: [MenuRowComponent, SafeHtmlPipe, SubPageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerServiceComponent {
  private readonly store = inject(Store);
  private readonly webSitePageUrl = injectWebSitePageUrl();

  protected readonly icons = { helpCircleOutline, mailOutline };
  protected readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  protected readonly account = this.store.selectSignal(UserSelectors.account);

  protected goToFaqWebsite(): void {
    this.store.dispatch(new OpenUrlInSystemBrowser(FAQ[this.store.selectSnapshot(I18nSelectors.currentLang)]));
  }

  protected goToCustomerServiceWebsite(): void {
    this.store.dispatch(new IabLoad({ url: this.webSitePageUrl(RedirectType.CUSTOMER_FORM) }));
  }
}

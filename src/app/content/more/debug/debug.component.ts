import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BiometricSelectors } from '@app/auth/biometrics/biometrics.selectors';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { SETTINGS } from '@app/core/environment/settings';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ScrollToTopComponent } from '@app/shared/scroll-to-top/scroll-to-top.component';
import { OpenUrlInSystemBrowser } from '@app/shell/app/app.actions';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonInput } from '@ionic/angular/ion-input';
import { Store } from '@ngxs/store';
import { toMorePage } from '../more-pages';
import { injectBrowserTools } from './browser-tools';
import { injectChangeEnvironment } from './change-environment';
import { injectAppReviewTools, injectCrisisBannerTools, injectRecallTools } from './content-tools';
import { DebugCardComponent } from './debug-card.component';
import { DebugFormComponent } from './debug-form.component';
import { errorAt, injectHintTools, SAMPLE_BANNERS } from './hint-tools';
import {
  injectAnalyticsTools,
  injectCrashReportTools,
  injectIpLockoutTools,
  injectLifecycleTools,
} from './pipeline-tools';
import { injectScanProduct } from './product-scan';
import { injectStateTools } from './state-tools';
import { STORAGE_TOOLS } from './storage-tools';

/** The tools of developers and testers. It ships in every build, so nothing here may show or log a secret. */
@Component({
  selector: 'app-debug',
  templateUrl: './debug.component.html',
  styles: `
    @use '../page' as *;

    .column {
      @include column;
      padding-bottom: 88px;
    }

    h2 {
      @include heading(section);
    }

    p {
      margin: 0;
    }

    hr {
      width: 100%;
      margin: 0;
      border-top: 1px solid var(--vemo-line);
    }
  `,
  imports: [
    DebugCardComponent,
    DebugFormComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonInput,
    NotificationBannerItemComponent,
    ScrollToTopComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebugComponent {
  private readonly store = inject(Store);
  private readonly lookUp = injectScanProduct();

  protected readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  protected readonly loginType = this.store.selectSignal(UserSelectors.loginType);
  protected readonly isUvaliaMember = this.store.selectSignal(UserSelectors.uvaliaMember);
  protected readonly biometricAuthenticationType = this.store.selectSnapshot(BiometricSelectors.biometricAuthType);
  protected readonly sampleBanners = SAMPLE_BANNERS;
  protected readonly changeEnvironment = injectChangeEnvironment();
  protected readonly tools = {
    browser: injectBrowserTools(),
    states: injectStateTools(),
    hints: injectHintTools(),
    crisisBanner: injectCrisisBannerTools(),
    recalls: injectRecallTools(),
    appReview: injectAppReviewTools(),
    analytics: injectAnalyticsTools(),
    crashReports: injectCrashReportTools(),
    lifecycle: injectLifecycleTools(),
    ipLockout: injectIpLockoutTools(),
    storage: STORAGE_TOOLS,
  };

  protected showBannerWithKeyboardOpen(): void {
    this.store.dispatch(errorAt('bottom'));
  }

  protected scanProduct(barcode: string): void {
    this.lookUp(barcode).subscribe();
  }

  protected openPartnerInAppBrowser(): void {
    this.store.dispatch(new IabLoad({ url: SETTINGS.partnerAppUrl }));
  }

  protected openPartnerInSystemBrowser(): void {
    this.store.dispatch(new OpenUrlInSystemBrowser(SETTINGS.partnerAppUrl));
  }

  protected openPartnerInFrame(): void {
    this.store.dispatch(toMorePage('fakePage'));
  }
}

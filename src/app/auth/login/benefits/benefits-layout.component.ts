import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { LineWhenScrolledComponent } from '@app/shared/line-when-scrolled/line-when-scrolled.component';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { LoginFooterComponent } from '../login-footer.component';
import type { LoginPageProperties } from '../login.model';
import { BenefitsTableComponent } from './benefits-table.component';
import type { BenefitsTable } from './benefits.model';

/** What the pages that explain a login have in common. */
@Component({
  selector: 'app-benefits-layout',
  template: `
    <ion-header>
      <app-header backButton [title]="heading()" />
      <app-line-when-scrolled [scrollContent]="content" />
    </ion-header>
    <ion-content #content [scrollEvents]="true">
      <div class="page">
        @if (!heading()) {
          <h1 class="visually-hidden">{{ table().label | translate }}</h1>
        }
        <app-benefits-table [table]="table()" />
        <app-login-footer [loginPageProperties]="loginPageProperties()" />
      </div>
    </ion-content>
  `,
  styles: `
    @use '../login';

    @include login.page-with-footer;

    :host {
      display: contents;
    }

    app-benefits-table {
      margin: var(--vemo-space-1) var(--vemo-gutter);
    }
  `,
  imports: [
    BenefitsTableComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    LineWhenScrolledComponent,
    LoginFooterComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BenefitsLayoutComponent implements OnInit {
  private readonly inModalNav = inject(InModalNavComponent);

  readonly screenUrl = input.required<string>();
  readonly heading = input<string>();
  readonly table = input.required<BenefitsTable>();
  readonly loginPageProperties = input.required<LoginPageProperties>();

  ngOnInit(): void {
    this.inModalNav.record(this.screenUrl(), ScreenType.Content);
  }
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { LoginPageProperties } from '../login.model';
import { BenefitsLayoutComponent } from './benefits-layout.component';
import { COMPARISON, UVALIA_BENEFITS, ZELVO_ID_BENEFITS } from './benefits.model';

@Component({
  selector: 'app-login-comparison',
  template: `
    <app-benefits-layout
      screenUrl="/login/comparison"
      heading="app.login.comparison.title"
      [table]="table"
      [loginPageProperties]="loginPageProperties()"
    />
  `,
  imports: [BenefitsLayoutComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginComparisonComponent {
  readonly loginPageProperties = input.required<LoginPageProperties>();
  protected readonly table = COMPARISON;
}

@Component({
  selector: 'app-login-zelvo-id-benefits',
  template: `
    <app-benefits-layout
      screenUrl="/login/zelvo-benefits"
      heading="app.login.benefits.zelvoId.title"
      [table]="table"
      [loginPageProperties]="loginPageProperties()"
    />
  `,
  imports: [BenefitsLayoutComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginZelvoIdBenefitsComponent {
  readonly loginPageProperties = input.required<LoginPageProperties>();
  protected readonly table = ZELVO_ID_BENEFITS;
}

@Component({
  selector: 'app-uvalia-benefits',
  template: `
    <app-benefits-layout
      screenUrl="/login/uvalia-benefits"
      [table]="table"
      [loginPageProperties]="loginPageProperties()"
    />
  `,
  imports: [BenefitsLayoutComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UvaliaBenefitsComponent {
  readonly loginPageProperties = input.required<LoginPageProperties>();
  protected readonly table = UVALIA_BENEFITS;
}

import type { Routes } from '@angular/router';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { CardsCodeEntryPage } from './cards-code-entry.page';
import { CardsScannerPage } from './cards-scanner.page';
import { DiscountcardScanStatusPage } from './discountcard-scan-status.page';
import { GiftcardPincodeEntryPage } from './giftcard-pincode-entry.page';
import { GiftcardScanStatusPage } from './giftcard-scan-status.page';
import { NoWayBackGuard, ResultGuard } from './result.guard';

const data = { screenType: ScreenType.Cards };
const result = { canActivate: [ResultGuard], canDeactivate: [NoWayBackGuard], data };

export default [
  { path: '', component: CardsScannerPage },
  { path: 'code-entry', component: CardsCodeEntryPage, data },
  { path: 'giftcard-pincode-entry/:cardType/:cardNumber', component: GiftcardPincodeEntryPage, data },
  { path: 'discountcard-scan-status', component: DiscountcardScanStatusPage, ...result },
  { path: 'giftcard-scan-status', component: GiftcardScanStatusPage, ...result },
] satisfies Routes;

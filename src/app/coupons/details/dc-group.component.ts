import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { DynamicHeightAccordionComponent } from '@app/shared/collapse/dynamic-height-accordion.component';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronDown, chevronUp, eyeOutline } from 'ionicons/icons';
import { catchError, distinctUntilChanged, EMPTY, of, switchMap } from 'rxjs';
import { DcChangesService } from '../coupon-changes.service';
import {
  childrenOf,
  codesOf,
  isActive,
  isHidden,
  isOpen,
  isUsedUp,
  isVisible,
  unusedChildrenOf,
} from '../coupon-rules';
import { DcUnhide } from '../coupons.actions';
import type { Dc } from '../coupons.model';
import { DcService } from '../coupons.service';
import { DcBadgeComponent } from '../widgets/dc-badge.component';
import { DcActivations } from './activations';
import { DcButtonProgressComponent } from './dc-button-progress.component';

/** The children of a group: those that can be used, those that were hidden, and those that were redeemed. */
@Component({
  selector: 'app-dc-group',
  templateUrl: './dc-group.component.html',
  styleUrl: './dc-group.component.scss',
  imports: [DcBadgeComponent, DcButtonProgressComponent, DynamicHeightAccordionComponent, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcGroupComponent {
  private readonly changes = inject(DcChangesService);
  private readonly dcService = inject(DcService);
  private readonly dropAfterLogout = injectDropAfterLogout();

  readonly dc = input.required<Dc>();
  readonly groupDcActivationForbidden = input(false);

  protected readonly activations = inject(DcActivations);
  protected readonly icons = { chevronDown, chevronUp, eyeOutline };
  protected readonly isActive = isActive;
  protected readonly isOpen = isOpen;

  protected readonly dcChildren = computed(() => unusedChildrenOf(this.dc()).filter(isVisible));
  protected readonly hiddenDcChildren = computed(() => childrenOf(this.dc()).filter(isHidden));
  protected readonly hiddenDcChildrenShown = signal(false);

  private readonly redeemedCodes = computed(() => codesOf(childrenOf(this.dc()).filter(isUsedUp)));
  protected readonly dcChildTransactions = toSignal(
    toObservable(this.redeemedCodes).pipe(
      distinctUntilChanged((before, now) => before.join() === now.join()),
      switchMap((codes) => (codes.length ? this.loadTransactions(codes) : of([]))),
    ),
    { initialValue: [] },
  );

  protected unhide({ code }: Dc): void {
    void this.changes.send(DcUnhide, this.dc(), [code]);
  }

  private loadTransactions(codes: string[]) {
    return this.dcService.getTransactionsForDcList(codes).pipe(
      this.dropAfterLogout,
      catchError(() => EMPTY),
    );
  }
}

import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TriggerLogin } from '@app/auth/auth.actions';
import { LoginTriggerType } from '@app/auth/auth.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { HeaderComponent } from '@app/shared/header/header.component';
import { AnalyticsEvent } from '@app/shell/analytics/analytics.actions';
import { CardAddStatus, CardAddSubStatus } from '@app/shell/analytics/analytics.model';
import { AddRoute } from '@app/shell/navigation/navigation.actions';
import { classify } from '@common/scan/card-code-checks';
import { ScanCodeType } from '@common/scan/scan.model';
import { IonButton } from '@ionic/angular/ion-button';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Actions, ofActionCompleted, Store } from '@ngxs/store';
import { EMPTY, from, type Observable, switchMap, take, tap, timer } from 'rxjs';
import { toPage } from '../cards-navigation';
import { AddZelvo } from '../cards.actions';
import { injectAttempt } from '../parts/attempt';
import { Camera } from '../scanner/camera';
import { AddingService } from './adding.service';

/** A card often bears two codes; the one that the camera comes to rest on counts. */
const CALM_MS = 1000;

@Component({
  selector: 'cards-scanner',
  template: `
    <ion-header>
      <app-header
        title="app.cards.scanCard.addCard.label"
        titleStartButton="app.general.close"
        [disabledStartButton]="!camera.isSetUp()"
        (clickStartButton)="camera.close()"
      />
    </ion-header>
    <div id="data-capture-view"></div>
    <footer>
      <h2>{{ 'app.productsScanner.subtitle' | translate }}</h2>
      <p>{{ 'app.productsScanner.text' | translate }}</p>
      <ion-button expand="block" color="secondary" (click)="openManualEntry()">
        {{ 'app.cards.scanner.code.manually.label' | translate }}
      </ion-button>
    </footer>
  `,
  styleUrl: '../scanner/scanner.scss',
  imports: [HeaderComponent, IonButton, IonHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardsScannerPage {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly attempt = injectAttempt();
  private readonly adding = inject(AddingService);

  protected readonly camera = new Camera(2000);

  constructor() {
    this.camera.results$
      .pipe(
        switchMap(({ code }) =>
          timer(CALM_MS).pipe(
            switchMap(() => this.handle(code)),
            this.camera.whileShown,
          ),
        ),
      )
      .subscribe();
  }

  ionViewDidEnter(): void {
    this.camera.enter();
  }

  ionViewWillLeave(): void {
    this.camera.leave();
  }

  protected openManualEntry(): void {
    this.camera.stop();
    this.store.dispatch([new AnalyticsEvent.CardAdd(CardAddStatus.Manual), toPage('/scanner/cards/code-entry')]);
  }

  private handle(code: string): Observable<unknown> {
    this.camera.stop();
    switch (classify(code)) {
      case ScanCodeType.EMPLOYEE_DISCOUNT_CARD:
        return this.adding.createEmployeeCard(code);
      case ScanCodeType.GIFTCARD:
        return this.adding.askForPin(code).pipe(
          tap((hasMovedOn) => {
            if (!hasMovedOn) this.camera.start();
          }),
        );
      case ScanCodeType.ZELVO:
        return this.store.selectSnapshot(UserSelectors.isLoggedIn) ? this.addZelvo(code) : this.closeAndSignIn();
      default:
        return this.refuse();
    }
  }

  private addZelvo(code: string): Observable<unknown> {
    return from(this.attempt(new AddZelvo(code))).pipe(
      this.camera.whileShown,
      tap((isAdded) => (isAdded ? this.camera.close() : this.camera.start())),
    );
  }

  private closeAndSignIn(): Observable<never> {
    const login = new TriggerLogin(LoginTriggerType.CARDS);
    // A login belongs to the page that it opens on, so the page below has to be there first.
    this.actions$.pipe(ofActionCompleted(AddRoute), take(1)).subscribe(() => this.store.dispatch(login));
    this.camera.close();
    return EMPTY;
  }

  private refuse(): Observable<never> {
    this.camera.start();
    this.store.dispatch([
      new AnalyticsEvent.CardAdd(CardAddStatus.Error, CardAddSubStatus.NoCardFound),
      new DisplayToast({
        message: 'app.cards.scanner.unknown.format',
        buttons: [{ text: 'app.cards.scanner.code.manually.label.short', handler: () => this.openManualEntry() }],
      }),
    ]);
    return EMPTY;
  }
}

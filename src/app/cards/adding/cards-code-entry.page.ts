import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { classify } from '@common/scan/card-code-checks';
import { ScanCodeType } from '@common/scan/scan.model';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { exhaustMap, from, type Observable, Subject, tap } from 'rxjs';
import { AddZelvo } from '../cards.actions';
import { injectAttempt } from '../parts/attempt';
import { AddingService } from './adding.service';
import { EntryFormComponent } from './entry-form.component';

@Component({
  selector: 'cards-code-entry',
  template: `
    <app-entry-form [isEmpty]="!typed()" (submitted)="submitted$.next()">
      <ion-input
        placeholder="12345"
        autocapitalize="characters"
        enterkeyhint="go"
        labelPlacement="stacked"
        [label]="'app.cards.scanner.bardcode.manually.label' | translate"
        (ionInput)="typed.set($event.detail.value ?? '')"
      />
    </app-entry-form>
  `,
  imports: [EntryFormComponent, IonInput, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardsCodeEntryPage {
  private readonly store = inject(Store);
  private readonly attempt = injectAttempt();
  private readonly adding = inject(AddingService);
  private readonly form = viewChild.required(EntryFormComponent);

  protected readonly typed = signal('');
  protected readonly submitted$ = new Subject<void>();

  constructor() {
    this.submitted$
      .pipe(
        // The spinner keeps taps away, but not the enter key.
        exhaustMap(() => this.add(this.typed().replace(/\s/g, ''))),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  ionViewDidEnter(): void {
    this.form().focus();
  }

  private add(code: string): Observable<unknown> {
    switch (classify(code)) {
      case ScanCodeType.ZELVO:
        return this.addZelvo(code);
      case ScanCodeType.GIFTCARD:
        return this.adding.askForPin(code);
      case ScanCodeType.EMPLOYEE_DISCOUNT_CARD:
        return this.adding.createEmployeeCard(code);
      default:
        return this.store.dispatch(new DisplayToast({ message: 'app.cards.manualCodeEntry.invalidCode' }));
    }
  }

  /** As a stream, because it ends with the page: whoever has gone elsewhere meanwhile is not pulled back. */
  private addZelvo(code: string): Observable<unknown> {
    return from(this.attempt(new AddZelvo(code))).pipe(
      tap((isAdded) => {
        if (isAdded) this.adding.backToCards();
        else void this.adding.goBack();
      }),
    );
  }
}

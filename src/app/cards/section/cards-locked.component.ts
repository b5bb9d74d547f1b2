import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';

/** Stands in for the cards while the biometric lock is shut. */
@Component({
  selector: 'app-cards-locked',
  template: `
    <app-no-content-placeholder
      image="assets/illustrations/locked.webp"
      headline="app.cards.locked.info.title"
      description="app.cards.locked.info.description"
      button="app.cards.locked.info.button.unlock"
      (buttonClicked)="unlock.emit()"
    />
  `,
  styles: ':host { display: block; padding-block: 12vh var(--vemo-space-2); }',
  imports: [NoContentPlaceholderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardsLockedComponent {
  readonly unlock = output();
}

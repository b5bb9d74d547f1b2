import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngxs/store';
import { MenuRowComponent } from '../menu-row.component';
import { toMorePage } from '../more-pages';
import { SubPageComponent } from '../sub-page.component';
import { injectOpenLegalText } from './open-legal-text';

@Component({
  selector: 'app-legal',
  template: `
    <app-sub-page heading="app.more.legal.juridical">
      <div class="group">
        <app-menu-row label="app.productsScanner.link" (click)="openLegalText('DATA_PRIVACY')" />
        <app-menu-row label="app.more.legal.agbVemo.label" (click)="openLegalText('VEMO_AGB')" />
        <app-menu-row label="app.more.legal.agbZelvo.label" (click)="openLegalText('ZELVO_AGB')" />
        <app-menu-row label="app.more.legal.legalNotice.label" (click)="openNotice()" />
      </div>
    </app-sub-page>
  `,
  styleUrl: './legal.scss',
  imports: [MenuRowComponent, SubPageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LegalComponent {
  private readonly store = inject(Store);

  protected readonly openLegalText = injectOpenLegalText();

  protected openNotice(): void {
    this.store.dispatch(toMorePage('legal/notice'));
  }
}

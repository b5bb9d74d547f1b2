import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LegalLinksService } from '@app/core/environment/legal-links.service';
import { Store } from '@ngxs/store';
import { MenuRowComponent } from '../menu-row.component';
import { toMorePage } from '../more-pages';
import { SubPageComponent } from '../sub-page.component';

@Component({
  selector: 'app-legal',
  template: `
    <app-sub-page heading="app.more.legal.juridical">
      <div class="group">
        <app-menu-row label="app.productsScanner.link" (click)="legalLinks.open('DATA_PRIVACY')" />
        <app-menu-row label="app.more.legal.agbVemo.label" (click)="legalLinks.open('VEMO_AGB')" />
        <app-menu-row label="app.more.legal.agbZelvo.label" (click)="legalLinks.open('ZELVO_AGB')" />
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

  protected readonly legalLinks = inject(LegalLinksService);

  protected openNotice(): void {
    this.store.dispatch(toMorePage('legal/notice'));
  }
}

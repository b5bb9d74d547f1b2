import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AcceptAgb, CloseAgbPage } from '../user/user.actions';
import { AgbType } from '../user/user.model';
import { type AcceptanceContent, AcceptancePageComponent } from './acceptance-page.component';
import { AcceptanceScreen } from './acceptance-screen';
import { getI18nKeyPrefix } from './terms.model';

@Component({
  selector: 'app-accept-agb',
  template: `
    <app-acceptance-page
      [content]="content()"
      [busy]="isAccepting()"
      (accepted)="accept()"
      (declined)="close()"
      (read)="readAgb()"
    />
  `,
  imports: [AcceptancePageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AcceptAgbComponent extends AcceptanceScreen {
  readonly agbType = input<AgbType>(AgbType.ZVID);

  protected readonly content = computed((): AcceptanceContent => {
    const keyPrefix = `${getI18nKeyPrefix(this.agbType())}changed`;
    return {
      title: 'app.account.agb',
      scene: 'terms',
      paragraphs: [`${keyPrefix}.text.1`, `${keyPrefix}.text.2`, `${keyPrefix}.text.3`],
      consent: [`${keyPrefix}.checkbox.1`, `${keyPrefix}.checkbox.2`, `${keyPrefix}.checkbox.3`],
      accept: { label: 'app.account.agb.changed.accept', color: 'blue' },
    };
  });

  protected accept(): void {
    this.sendAcceptance(new AcceptAgb(this.agbType()));
  }

  protected close(): void {
    this.store.dispatch(new CloseAgbPage(this.agbType()));
  }

  protected readAgb(): void {
    this.legalLinks.open('VEMO_AGB');
  }
}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AcceptDsv, CloseDsvPage } from '../user/user.actions';
import { type AcceptanceContent, AcceptancePageComponent } from './acceptance-page.component';
import { AcceptanceScreen } from './acceptance-screen';

@Component({
  selector: 'app-accept-dsv',
  template: `
    <app-acceptance-page
      [content]="content"
      [busy]="isAccepting()"
      (accepted)="accept()"
      (declined)="close()"
      (read)="readDsv()"
    />
  `,
  imports: [AcceptancePageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AcceptDsvComponent extends AcceptanceScreen {
  protected readonly content: AcceptanceContent = {
    title: 'data.protection.modal.title',
    scene: 'privacy',
    heading: 'data.protection.modal.title',
    paragraphs: ['data.protection.modal.description'],
    consent: [
      'data.protection.modal.checkbox.description.1',
      'data.protection.modal.checkbox.link.text',
      'data.protection.modal.checkbox.description.2',
    ],
    accept: { label: 'data.protection.modal.submit.button', color: 'primary' },
  };

  protected accept(): void {
    this.sendAcceptance(new AcceptDsv());
  }

  protected close(): void {
    this.store.dispatch(new CloseDsvPage());
  }

  protected readDsv(): void {
    this.legalLinks.open('DATA_PRIVACY');
  }
}

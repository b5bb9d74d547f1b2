import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import {
  DisplayDialog,
  DisplayImage,
  DisplayToast,
  DisplayTooltip,
} from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngxs/store';
import { ellipsisHorizontal } from 'ionicons/icons';
import { art, say } from './samples';

@Component({
  selector: 'gallery-notices',
  templateUrl: './notices.component.html',
  styleUrl: './gallery.scss',
  imports: [HeaderComponent, IonButton, NotificationBannerItemComponent],
  // These headers stand in the middle of a page, under no status bar.
  host: { style: '--ion-safe-area-top: 0px' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoticesComponent {
  private readonly store = inject(Store);
  private readonly actionSheets = inject(ActionSheetController);

  protected readonly say = say;
  protected readonly moreIcon = ellipsisHorizontal;
  protected readonly toastKinds = Object.entries(UiHintCssClass);

  protected toast(type: UiHintCssClass): void {
    const buttons = type === UiHintCssClass.Information ? [{ text: say('Anzeigen', 'Afficher') }] : [];
    const message = say('Der Preis hat sich geändert', 'Le prix de cet article a changé');
    this.store.dispatch(new DisplayToast({ message, type, buttons }));
  }

  protected tooltip(ev: Event): void {
    const message = say('Das Gewicht kann leicht abweichen.', 'Le poids peut varier légèrement.');
    this.store.dispatch(new DisplayTooltip({ ev, message }));
  }

  protected image(ev: Event): void {
    this.store.dispatch(new DisplayImage({ ev, url: art('compass') }));
  }

  protected dialog(): void {
    this.store.dispatch(
      new DisplayDialog({
        title: say('Warenkorb leeren?', 'Vider le panier ?'),
        message: say('Alle Produkte werden aus dem Warenkorb gelöscht.', 'Tous les produits seront retirés du panier.'),
        buttons: [{ text: say('Nein', 'Non'), role: 'cancel' }, { text: say('Ja, leeren', 'Oui, vider') }],
      }),
    );
  }

  protected async actionSheet(): Promise<void> {
    const sheet = await this.actionSheets.create({
      header: say('Wocheneinkauf', 'Courses de la semaine'),
      buttons: [
        { text: say('Liste umbenennen', 'Renommer la liste') },
        { text: say('Liste löschen', 'Supprimer la liste'), role: 'destructive' },
        { text: say('Abbrechen', 'Annuler'), role: 'cancel' },
      ],
    });
    await sheet.present();
  }
}

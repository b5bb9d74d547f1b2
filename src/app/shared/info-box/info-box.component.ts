import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SafeHtmlPipe } from '../pipes/safe-html.pipe';

/** A card with a picture, a few words and perhaps a way onward. Texts are translation keys. */
@Component({
  selector: 'app-info-box',
  template: `
    @if (image(); as image) {
      <img [src]="image" alt="" />
    }
    <div [style.color]="'var(--ion-color-' + textColor() + ')'">
      @if (headline(); as headline) {
        <h2>{{ headline | translate }}</h2>
      }
      @if (htmlDescription(); as markup) {
        <p [innerHTML]="markup | translate | safeHtml"></p>
      } @else if (description(); as text) {
        <p>{{ text | translate }}</p>
      }
      @if (button(); as label) {
        <button type="button" (click)="buttonClicked.emit()">{{ label | translate }}</button>
      }
    </div>
  `,
  styleUrl: './info-box.component.scss',
  imports: [SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoBoxComponent {
  readonly image = input<string>();
  readonly headline = input<string>();
  readonly description = input<string>();
  /** Shown instead of `description`. */
  readonly htmlDescription = input<string>();
  readonly button = input<string>();
  /** The name of a theme colour. */
  readonly textColor = input('grey-one');
  readonly buttonClicked = output();
}

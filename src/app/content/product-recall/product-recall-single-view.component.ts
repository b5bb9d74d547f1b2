import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { URLS } from '@app/core/environment/urls';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { OpenUrlInSystemBrowser } from '@app/shell/app/app.actions';
import { CmsUpdateProductRecalls } from '@app/shell/cms/cms.actions';
import { CmsSelectors } from '@app/shell/cms/cms.selectors';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngxs/store';
import { filter, take } from 'rxjs';

/** One recall in full. The address names it by its place in the list. */
@Component({
  selector: 'product-recall-single-view',
  template: `
    <ion-header>
      <app-header backButton cartButton title="app.productRecall.heading" />
    </ion-header>
    <ion-content>
      @if (recall(); as recall) {
        <article>
          @if (recall.title) {
            <h2>{{ recall.title }}</h2>
          }
          @if (pictureUrl(); as url) {
            <img loading="lazy" [alt]="recall.name ?? ''" [src]="url" />
          }
          @if (recall.text) {
            <div [innerHTML]="recall.text | safeHtml"></div>
          }
          @if (recall.linkText && recall.url; as url) {
            <ion-button color="secondary" expand="block" (click)="openUrl(url)">{{ recall.linkText }}</ion-button>
          }
        </article>
      } @else if (!recalls() && !status.isLoading()) {
        <app-load-failed (retry)="load()" />
      }
    </ion-content>
  `,
  styles: `
    @use 'mixins' as *;

    article {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vemo-space-4);
      max-width: 640px;
      margin-inline: auto;
      padding: var(--vemo-space-2) var(--vemo-gutter) var(--vemo-space-6);
      font-size: 1rem;
      line-height: 1.4;
    }

    h2 {
      @include heading(figure);
    }

    img {
      width: 100%;
      aspect-ratio: 358 / 200;
      border-radius: var(--vemo-radius-xl);
      background: var(--vemo-tint-5);
      object-fit: contain;
    }

    // The paragraphs of the text bring their own margins.
    div {
      margin-block: calc(-1 * var(--vemo-space-3));
    }
  `,
  imports: [HeaderComponent, IonButton, IonContent, IonHeader, LoadFailedComponent, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductRecallSingleViewComponent {
  private readonly store = inject(Store);
  private readonly index = parseInt(inject(ActivatedRoute).snapshot.paramMap.get('productRecallIndex') ?? '', 10) || 0;

  protected readonly status = new LoadStatus();
  /** Only the first list: in a later one, another recall may stand in this place. */
  protected readonly recalls = toSignal(this.store.select(CmsSelectors.productRecalls).pipe(filter(Boolean), take(1)));
  protected readonly recall = computed(() => this.recalls()?.[this.index]);

  /** The second picture is the one for this page. */
  protected readonly pictureUrl = computed(() => {
    const path = this.recall()?.images?.[1]?.url;
    return path && URLS.HOST + path;
  });

  constructor() {
    // As the first address of a run, there has been no home page to fetch the list.
    if (!this.recalls()) this.load();
  }

  protected load(): void {
    void this.status.follow(this.store.dispatch(new CmsUpdateProductRecalls()));
  }

  protected openUrl(url: string): void {
    this.store.dispatch(new OpenUrlInSystemBrowser(url));
  }
}

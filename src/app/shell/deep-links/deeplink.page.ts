import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { logInDevelopment } from '@common/recording/crash-reporter';
import type { ViewDidEnter } from '@ionic/angular';
import { Actions, ofActionCompleted, Store } from '@ngxs/store';
import { take } from 'rxjs';
import { AddRoute, NavigateToPage } from '../navigation/navigation.actions';
import { RouteType } from '../navigation/navigation.model';
import { DeepLinksService } from './deep-links.service';

/**
 * Takes a link that has come as the window's address. Home replaces this page before the link is followed, so no token
 * stays in the history, and a link that leads nowhere leaves the person at home.
 */
@Component({
  selector: 'app-deeplink',
  template: `<main><h1 lang="de">Sie werden automatisch weitergeleitet.</h1></main>`,
  styles: `
    @use 'mixins' as *;

    :host {
      background: var(--vemo-canvas);
    }

    main {
      margin: auto;
      padding: var(--vemo-gutter);
    }

    h1 {
      @include card;
      @include heading(section);
      padding: var(--vemo-space-6);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeeplinkPage implements ViewDidEnter {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly deepLinksService = inject(DeepLinksService);
  private readonly link = inject(ActivatedRoute).snapshot.data['link'] as string | null;

  ionViewDidEnter(): void {
    this.actions$.pipe(ofActionCompleted(AddRoute), take(1)).subscribe(() => {
      if (this.link) this.deepLinksService._handleDeeplink(this.link).catch(logInDevelopment);
    });
    const route = { url: ENVIRONMENT.APP_ENTRYPOINT_ROUTE, routeType: RouteType.Page };
    this.store.dispatch(new NavigateToPage({ route, options: { replaceUrl: true, animated: false } }));
  }
}

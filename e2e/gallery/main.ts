// The real app with more pages under "/gallery", which show the shared widgets in all their states.
import { ROUTES, type Routes } from '@angular/router';
import { TutorialDataToken } from '@app/shared/tutorial/tutorial-data.token';
import { injectTextsAreRead } from '@common/i18n/text';
import { appConfig } from '../../src/app.config';
import { start } from '../../src/start';

const pages: Routes = [
  { path: 'products', loadComponent: () => import('./products.page').then((m) => m.ProductsGalleryPage) },
  { path: 'stamps', loadComponent: () => import('./stamps.page').then((m) => m.StampsGalleryPage) },
  { path: 'media', loadComponent: () => import('./media.page').then((m) => m.MediaGalleryPage) },
  { path: '', loadComponent: () => import('./gallery.page').then((m) => m.GalleryPage) },
];
const routes: Routes = [{ path: 'gallery', canMatch: [injectTextsAreRead], children: pages }];

void start({
  providers: [
    // Ahead of the app's routes, which may end in one that takes everything.
    { provide: ROUTES, multi: true, useValue: routes },
    appConfig.providers,
    { provide: TutorialDataToken, useValue: () => import('./samples').then((m) => m.TUTORIALS) },
  ],
});

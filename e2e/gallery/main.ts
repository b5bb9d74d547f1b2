// The real app with more pages under "/gallery", which show the shared widgets in all their states.
import { bootstrapApplication } from '@angular/platform-browser';
import { ROUTES, type Routes } from '@angular/router';
import { TutorialDataToken } from '@app/shared/tutorial/tutorial-data.token';
import { AppComponent } from '@app/shell/app.component';
import { appConfig } from '../../src/app.config';

const routes: Routes = [
  { path: 'gallery/products', loadComponent: () => import('./products.page').then((m) => m.ProductsGalleryPage) },
  { path: 'gallery/stamps', loadComponent: () => import('./stamps.page').then((m) => m.StampsGalleryPage) },
  { path: 'gallery/media', loadComponent: () => import('./media.page').then((m) => m.MediaGalleryPage) },
  { path: 'gallery', loadComponent: () => import('./gallery.page').then((m) => m.GalleryPage) },
];

void bootstrapApplication(AppComponent, {
  providers: [
    // Ahead of the app's routes, which may end in one that takes everything.
    { provide: ROUTES, multi: true, useValue: routes },
    appConfig.providers,
    { provide: TutorialDataToken, useValue: () => import('./samples').then((m) => m.TUTORIALS) },
  ],
});

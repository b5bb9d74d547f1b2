import type { Routes } from '@angular/router';
import { OrderDetailsOverviewPage } from './details/order-details-overview.page';

/** The children of "order-details/:id". */
export default [
  { path: '', component: OrderDetailsOverviewPage },
  {
    path: 'complaint',
    loadComponent: () => import('./complaints/order-complaint.page').then((m) => m.OrderComplaintPage),
  },
  { path: 'pdf', loadComponent: () => import('./documents/pdf-viewer.page').then((m) => m.PdfViewerPageComponent) },
] satisfies Routes;

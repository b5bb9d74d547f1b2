import type { Routes } from '@angular/router';
import { ProductRecallSingleViewComponent } from './product-recall-single-view.component';

export default [{ path: '', component: ProductRecallSingleViewComponent }] satisfies Routes;

import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { fail, startSignIn } from '@app/auth/auth.testing';
import { render } from '@testing/render';
import { SimilarProductsComponent } from './similar-products.component';

it('goes back with words of its own when the server gives no reason', async () => {
  const app = await startSignIn();
  app.finishColdStart();
  vi.spyOn(TestBed.inject(ActivatedRoute).snapshot.paramMap, 'get').mockReturnValue('7');
  render(SimilarProductsComponent).instance.ionViewDidEnter();
  fail(app.request('/products/7/similar'), 500);
  expect(app.messages()).toEqual(['app.general.errorOccured']);
});

import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { DeviceSelectors } from '@common/device/device.selectors';
import { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';
import type { OrderConfirmation } from './order-confirmation.model';

@Injectable({ providedIn: 'root' })
export class CheckoutService {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);

  getOrderConfirmation(orderId: string): Observable<OrderConfirmation> {
    const isPhone = this.store.selectSnapshot(DeviceSelectors.getIsRealDevice);
    const params = isPhone ? undefined : { source: 'MY_ACCOUNT_ORDER' };
    return this.http.get<OrderConfirmation>(rest`/checkout/order-confirmation/${orderId}`, { params });
  }
}

import { HttpContext } from '@angular/common/http';
import { SPINNER_LIMIT_MS, TIMEOUT_MS } from '@app/core/http/request.interceptors';

/** The options of a request that has the spinner before it: behind that lies the card to pay with. */
export const BEHIND_SPINNER = { context: new HttpContext().set(TIMEOUT_MS, SPINNER_LIMIT_MS) };

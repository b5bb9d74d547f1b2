import { ENVIRONMENT } from '@app/core/environment/environment';
import { DisplayDialog } from '@app/core/notifications/notifications.actions';
import type { Store } from '@ngxs/store';
import { IabChangedUrl, IabInterceptedUrl, IabPostClose } from './in-app-browser.actions';

const { HOST } = ENVIRONMENT.API;
const { URL_PATH } = ENVIRONMENT.DEEPLINKS_CONFIG;

/** Time for the first dialog to leave. */
const SECOND_DIALOG_AFTER_MS = 500;

/** Lets a developer in a desktop browser do by hand what the phone's browser reports by itself. */
export function askForLastUrl(store: Store): void {
  const close = ({ url }: { url: string }) => closeAfter(store, url ? [new IabChangedUrl(url)] : []);

  const closeWithDeeplink = ({ url }: { url: string }) => {
    if (!url) closeAfter(store, []);
    else if (parse(url).pathname.startsWith(URL_PATH)) closeAfter(store, [new IabInterceptedUrl(url)]);
    else setTimeout(() => offerDeeplinks(store, url), SECOND_DIALOG_AFTER_MS);
  };

  store.dispatch(
    new DisplayDialog({
      message: 'Enter last URL to simulate a deeplink:',
      isBlocking: true,
      inputs: [{ name: 'url', type: 'text', placeholder: `${HOST}/`, attributes: { 'aria-label': 'URL' } }],
      buttons: [
        { text: 'Close', handler: close },
        { text: 'Close with Deeplink', handler: closeWithDeeplink },
      ],
    }),
  );
}

function offerDeeplinks(store: Store, entered: string): void {
  const withPath = (path: string) => Object.assign(parse(entered), { pathname: URL_PATH + path }).href;
  const choice = (text: string, url: string) => ({
    text,
    handler: () => closeAfter(store, [new IabInterceptedUrl(url)]),
  });

  store.dispatch(
    new DisplayDialog({
      title: 'Invalid Deeplink',
      message: 'The deeplink you pasted is not valid. Does one of the following options fit the bill?',
      isBlocking: true,
      buttons: [
        choice('ZVID Login', withPath('/zvid-login/success')),
        choice('ZVID Logout', withPath('/zvid-logout/success')),
        choice('Nope, just do what I told you!', entered),
      ],
    }),
  );
}

function closeAfter(store: Store, reports: object[]): void {
  store.dispatch(reports).subscribe({ complete: () => store.dispatch(new IabPostClose()) });
}

/** Text that is no address stands for the bare host. */
const parse = (entered: string) => new URL(URL.canParse(entered) ? entered : HOST);

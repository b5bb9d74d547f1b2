/** As much of the Navigation API as is needed here; TypeScript does not know it yet. */
interface NavigateEvent extends Event {
  destination: { url: string; sameDocument: boolean };
  downloadRequest: string | null;
  formData: FormData | null;
}

type PageWindow = Window & { navigation?: EventTarget };

interface PageWatcher {
  /** The page wanted to go there and was held back. */
  leave: (url: string, posted?: FormData) => void;
  intercepts: (url: string) => boolean;
}

/** Holds back every attempt of a page of our own origin to leave. */
export function watchPage(page: PageWindow, { leave, intercepts }: PageWatcher) {
  const holdBack = (event: Event, url: string, posted?: FormData) => {
    event.preventDefault();
    leave(url, posted);
  };

  page.navigation?.addEventListener('navigate', (event) => {
    const { destination, downloadRequest, formData } = event as NavigateEvent;
    if (!event.cancelable || destination.sameDocument || downloadRequest !== null) return;
    holdBack(event, destination.url, formData ?? undefined);
  });

  // An in-app browser has one window, so targets are dropped. Without the Navigation API, links and forms are also
  // all that can be intercepted.
  page.addEventListener('click', (event) => {
    const link = (event.target as Partial<Element>).closest?.<HTMLAnchorElement>('a[href]');
    link?.removeAttribute('target');
    if (link && !page.navigation && !event.defaultPrevented && intercepts(link.href)) holdBack(event, link.href);
  });

  page.addEventListener('submit', (event) => {
    const form = event.target as HTMLFormElement;
    form.removeAttribute('target');
    if (page.navigation || event.defaultPrevented) return;
    const url = addressOf(form, event.submitter);
    if (intercepts(url)) holdBack(event, url);
  });

  // Keys pressed in a frame stay there, but Escape and the drawer's shortcut belong to the phone.
  page.addEventListener('keydown', (event) => {
    if (event.defaultPrevented || (event.key !== 'Escape' && !event.altKey)) return;
    if (!dispatchEvent(new KeyboardEvent('keydown', event))) event.preventDefault();
  });
}

function addressOf(form: HTMLFormElement, submitter: HTMLElement | null): string {
  const url = new URL(submitter?.getAttribute('formaction') ?? form.getAttribute('action') ?? '', form.baseURI);
  if (form.method === 'get') {
    const fields = [...new FormData(form, submitter)].filter((field): field is [string, string] => {
      return typeof field[1] === 'string';
    });
    url.search = new URLSearchParams(fields).toString();
  }
  return url.href;
}

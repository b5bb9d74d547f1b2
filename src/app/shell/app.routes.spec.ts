import type { Route, Routes } from '@angular/router';
import { PAGES, PAGES_OF_CUSTOMERS } from '../../../e2e/support/pages';
import { rootRoutes } from './app.routes';

/** These show only what another page hands over, or forward to others. The browser tests of their rooms reach them. */
const NOT_BY_ADDRESS =
  /list-products-availability|(discount|gift)card-scan-status|deeplink|^\/apps\/|^\/search-results$/;

/** Most pages exist under several tabs, and those of the lists and of "more" directly under their own. */
const belowTab = (path: string) => path.replace(/^\/tabs\/[\w-]+(\/lists|\/more)?/, '');

async function childrenOf({ children, loadChildren }: Route): Promise<Routes> {
  if (!loadChildren) return children ?? [];
  const loaded = (await loadChildren()) as Routes | { default: Routes };
  return 'default' in loaded ? loaded.default : loaded;
}

async function pagesOf(routes: Routes, parent = ''): Promise<string[]> {
  const pages = routes.map(async (route) => {
    const path = route.path ? `${parent}/${route.path}` : parent;
    const below = await pagesOf(await childrenOf(route), path);
    const isPage = (route.component || route.loadComponent) && !below.length;
    return isPage ? [path, ...below] : below;
  });
  return (await Promise.all(pages)).flat();
}

it('every page has an address at which the browser tests open it', async () => {
  const listed = [...PAGES, ...PAGES_OF_CUSTOMERS].map(belowTab);
  const isListed = (page: string) => {
    const parts = page.split('/');
    const fits = (url: string[]) =>
      url.length === parts.length && parts.every((part, index) => part.startsWith(':') || part === url[index]);
    return listed.some((url) => fits(url.split('/')));
  };
  const pages = new Set((await pagesOf(rootRoutes)).map(belowTab));
  const missing = [...pages].filter((page) => !isListed(page) && !NOT_BY_ADDRESS.test(page));
  expect(pages.size).toBeGreaterThan(50);
  expect(missing).toEqual([]);
});

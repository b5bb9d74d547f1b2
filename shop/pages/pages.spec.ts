import { openShop } from '../testing';

const ATTACK = encodeURIComponent('"><script>alert(1)</script>');

describe('web pages', () => {
  it.each([
    ['/fr/cgv.mobile.html?source=app&source=app', 200, 'fr'],
    ['/content/unternehmen/it/azienda/ubicazioni-e-orari-d-apertura.html', 200, 'it'],
    ['/en/c/m_0999', 200, 'en'],
    ['/login', 200, 'de'],
    [`/it/p/${ATTACK}`, 404, 'it'],
    [`/de/@vemoch/app-vemo/shared/list/${ATTACK}`, 404, 'de'],
    [`/fr/rezepte/r/${ATTACK}`, 200, 'fr'],
    [`/reputation_center/lookup?search=${ATTACK}`, 200, 'en'],
  ])('%s is in its language, leads back to the app and runs nothing', async (url, status, language) => {
    const { statusCode, body } = await (await openShop()).shop.inject(url);
    expect(statusCode).toBe(status);
    expect(body).toContain(`<html lang="${language}">`);
    expect(body).toContain('href="/apps/vemo-app/cancel"');
    expect(body).not.toContain('<script');
  });

  it.each([
    ['zvid-logout', '/apps/vemo-app/zvid-logout/success'],
    ['zvid-logout?deeplink=localhost-4200', 'http://localhost:4200/deeplink/zvid-logout/success'],
    ['zvid-logout?deeplink=my-laptop-8100', 'http://my-laptop:8100/deeplink/zvid-logout/success'],
    ['zvid-logout?deeplink=evil.example-80', undefined],
    ['zvid-logout?deeplink=localhost-80@evil.example', undefined],
    ['zvid-logout?deeplink=localhost.evil.example-80', undefined],
    ['shop-logout?deeplink=evil.example-80', '/apps/vemo-app/shop-logout/success'],
  ])('%s returns to %s', async (page, location) => {
    const { shop } = await openShop();
    const reply = await shop.inject({ url: `/de/mobile-app-login/${page}`, headers: { host: 'my-laptop:8100' } });
    expect([reply.statusCode, reply.headers.location]).toEqual([location ? 302 : 400, location]);
  });
});

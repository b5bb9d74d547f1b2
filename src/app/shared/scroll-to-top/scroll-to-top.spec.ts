import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { IonContent } from '@ionic/angular/ion-content';
import { elapse, startApp } from '@testing/app';
import { render } from '@testing/render';
import { ScrollToTopComponent } from './scroll-to-top.component';

@Component({
  template: `
    <app-scroll-to-top [scrollContent]="content()" />
    <app-scroll-to-top [scrollContent]="content()" (handleScrollToTop)="heard = heard + 1" />
  `,
  imports: [ScrollToTopComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Host {
  readonly content = input<IonContent>();
  heard = 0;
}

async function setUp() {
  await startApp();
  const content = {
    el: new EventTarget(),
    getScrollElement: vi.fn(),
    scrollToTop: vi.fn().mockRejectedValue(new Error('gone')),
  };
  const host = render(Host, { content });
  const send = (name: string, scrollTop = 0) =>
    content.el.dispatchEvent(new CustomEvent(name, { detail: { scrollTop } }));
  const isShown = () => (host.set(), host.all('.shown').length > 0);
  return { ...host, content, send, isShown };
}

it('shows from its offset on, hides when a gesture starts, and goes by where the scrolling ends', async () => {
  const { send, isShown } = await setUp();
  send('ionScroll', 500);
  expect(isShown()).toBe(true);
  send('ionScrollStart');
  expect(isShown()).toBe(false);

  await elapse(250);
  send('ionScroll', 900);
  send('ionScroll', 499);
  expect(isShown()).toBe(true);
  await elapse(250);
  expect(isShown()).toBe(false);
});

it('scrolls by itself only when the host does not listen', async () => {
  const { all, content, instance } = await setUp();
  const [plain, listenedTo] = all('button');
  listenedTo?.click();
  expect([instance.heard, content.scrollToTop.mock.calls]).toEqual([1, []]);
  plain?.click();
  expect([instance.heard, content.scrollToTop.mock.calls]).toEqual([1, [[500]]]);
});

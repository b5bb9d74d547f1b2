import type { Locator, Page } from '@playwright/test';

export const SLOWDOWN = 4;

/** From here on the page runs as on a slow phone. */
export async function slowDown(page: Page): Promise<void> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
}

/**
 * Milliseconds from a click to the first frame that shows a new element for the CSS selector. Both
 * ends are taken inside the page, so the driver's own delays do not count.
 */
export async function timeFromTap(target: Locator, answer: string): Promise<number> {
  const watch = await target.page().evaluateHandle((selector) => {
    const shown = () => [...document.querySelectorAll(selector)].filter((element) => element.checkVisibility());
    const before = new Set(shown());
    const elapsed = new Promise<number>((resolve) => {
      const nextFrame = window.requestAnimationFrame.bind(window);
      let look: FrameRequestCallback;
      let looking: number;
      const lookInNextFrame = () => {
        cancelAnimationFrame(looking);
        looking = nextFrame(look);
      };
      addEventListener(
        'click',
        ({ timeStamp }) => {
          look = () => {
            if (!shown().some((element) => !before.has(element))) return lookInNextFrame();
            window.requestAnimationFrame = nextFrame;
            setTimeout(() => resolve(performance.now() - timeStamp));
          };
          // What the app draws in a frame is seen only by a callback that comes after its own.
          window.requestAnimationFrame = (draw) => {
            const id = nextFrame(draw);
            lookInNextFrame();
            return id;
          };
          lookInNextFrame();
        },
        { capture: true, once: true },
      );
    });
    return { elapsed };
  }, answer);
  await target.click();
  return watch.evaluate(({ elapsed }) => elapsed);
}

/** Prints a figure beside its limit. A figure that is too high is marked, but fails nothing. */
export function report(name: string, figure: number, limit: number, unit = 'ms'): void {
  const shown = Number(figure.toPrecision(3));
  console.log(`  ${figure <= limit ? '✓' : '✗'} ${name.padEnd(60)} ${shown} ${unit} (at most ${limit})`);
}

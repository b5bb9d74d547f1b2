import { type Locator, type Page, test } from '@playwright/test';

const SLOWDOWN = 4;

/** What a mobile network and a real server add to each answer. */
export const REST_DELAY_MS = 100;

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

/** The script's memory, and that of the elements and buffers it holds. */
export async function memoryInUse(page: Page): Promise<number> {
  const devtools = await page.context().newCDPSession(page);
  // What one collection frees can make more free for the next.
  for (let count = 0; count < 3; count++) await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize, embedderHeapUsedSize, backingStorageSize } = await devtools.send('Runtime.getHeapUsage');
  await devtools.detach();
  return usedSize + embedderHeapUsedSize + backingStorageSize;
}

export interface Figure {
  name: string;
  value: number;
  limit: number;
  unit: string;
}

/** Notes a figure of this run. The middle one of all runs is printed beside its limit, see `figures-reporter.ts`. */
export function report(name: string, value: number, limit: number, unit = 'ms'): void {
  const figure: Figure = { name, value, limit, unit };
  test.info().annotations.push({ type: 'figure', description: JSON.stringify(figure) });
}

export const middleOf = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN;

/**
 * Prints a figure beside its limit. A machine that is busy with other things can double a time, so only more than that
 * is a failure. Counts, sizes and ratios do not depend on it.
 */
export function judge(name: string, figure: number, limit: number, unit = 'ms'): boolean {
  const shown = Number(figure.toPrecision(3));
  console.log(`  ${figure <= limit ? '✓' : '✗'} ${name.padEnd(66)} ${shown} ${unit} (at most ${limit})`);
  return figure <= (unit === 'ms' ? 2 * limit : limit);
}

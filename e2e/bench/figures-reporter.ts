import type { Reporter, TestCase, TestResult } from '@playwright/test/reporter';
import { type Figure, judge, middleOf } from './measure';

/** Gathers what the runs of all measurements have noted. A figure that is far too high makes the command fail. */
export default class FiguresReporter implements Reporter {
  private readonly figures = new Map<string, Figure[]>();

  onTestEnd(_test: TestCase, { annotations }: TestResult): void {
    for (const { type, description = '' } of annotations) {
      if (type !== 'figure') continue;
      const figure = JSON.parse(description) as Figure;
      this.figures.set(figure.name, [...(this.figures.get(figure.name) ?? []), figure]);
    }
  }

  onEnd(): Promise<{ status?: 'failed' }> {
    const judged = [...this.figures].flatMap(([name, runs]) =>
      runs.slice(0, 1).map(({ limit, unit }) => judge(name, middleOf(runs.map(({ value }) => value)), limit, unit)),
    );
    return Promise.resolve(judged.every(Boolean) ? {} : { status: 'failed' });
  }
}

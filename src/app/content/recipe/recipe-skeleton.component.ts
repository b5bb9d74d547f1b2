import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ShareComponent } from '@app/product/share/share.component';

/** The shape of a recipe, while it is loading. */
@Component({
  selector: 'app-recipe-skeleton',
  template: `
    <div class="picture bar"></div>
    <header><span class="bar"></span><app-share /></header>
    <div class="columns">
      @for (count of [2, 4]; track $index) {
        <div class="card figures">
          @for (figure of times(count); track $index) {
            <span class="bar"></span>
          }
        </div>
      }
      @for (column of ['ingredients', 'steps']; track $index) {
        <div class="card" [class]="column">
          @for (row of times(7); track $index) {
            <span class="bar"></span>
          }
        </div>
      }
    </div>
  `,
  styles: `
    @use 'mixins' as *;
    @use 'recipe' as *;

    :host {
      display: block;
      padding-inline: var(--vemo-gutter);
    }

    .bar {
      display: block;
      min-height: 1rem;
      border-radius: var(--vemo-radius-xs);
      background: var(--vemo-sunken);
      @include pulsing;
    }

    .picture {
      @include picture;
    }

    header {
      display: grid;
      grid-template: 1.75rem / 60% auto;
      justify-content: space-between;
      padding-block: var(--vemo-space-5) var(--vemo-space-4);
    }

    .columns {
      display: grid;
      gap: var(--vemo-space-2);
      @include two-columns;
    }

    .card {
      @include card;
      display: grid;
      gap: var(--vemo-space-4);
      padding: var(--vemo-space-4);
    }

    .figures {
      grid-auto-flow: column;
      grid-template-rows: 2rem;
    }

    .steps {
      display: none;

      @include tablet {
        display: grid;
      }
    }
  `,
  imports: [ShareComponent],
  host: { 'aria-busy': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecipeSkeletonComponent {
  protected readonly times = (length: number) => Array.from({ length });
}

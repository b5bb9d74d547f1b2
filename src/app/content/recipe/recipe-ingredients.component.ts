import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Recipe } from '@app/product/recipe.model';
import { TranslatePipe } from '@ngx-translate/core';

/** What each step takes, and the tools. */
@Component({
  selector: 'app-recipe-ingredients',
  template: `
    @if (recipe().servingAmount; as amount) {
      <p class="servings">{{ 'app.recipe.for' | translate }} {{ amount }} {{ recipe().servingAmountType }}</p>
    }
    @for (step of recipe().preparationSteps; track $index) {
      @if (step.ingredients?.length) {
        @if (step.stepTitle) {
          <h3>{{ step.stepTitle }}</h3>
        }
        <ul>
          @for (row of step.ingredients; track $index) {
            <li>
              <b>{{ row.quantity }}</b>
              <span>{{ row.ingredient }}</span>
            </li>
          }
        </ul>
      }
    }
    @if (recipe().cookBakeWare; as tools) {
      <h3>{{ 'app.recipe.cookingTools' | translate }}</h3>
      <p>{{ tools }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 0 var(--vemo-gutter) var(--vemo-space-4);
      overflow-wrap: anywhere;
    }

    h3 {
      margin: var(--vemo-space-4) 0 var(--vemo-space-1);
      font: inherit;
      font-weight: 750;
    }

    p,
    ul {
      margin: 0;
      padding: 0;
    }

    .servings {
      color: var(--vemo-muted);
    }

    li {
      display: grid;
      grid-template-columns: minmax(0, 3fr) minmax(0, 7fr);
      gap: var(--vemo-space-2);
      padding-block: var(--vemo-space-2);

      + li {
        border-top: 1px solid var(--vemo-line);
      }
    }

    b {
      color: var(--vemo-slate);
      font-weight: 650;
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecipeIngredientsComponent {
  readonly recipe = input.required<Recipe>();
}

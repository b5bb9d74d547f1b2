import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Recipe } from '@app/product/recipe.model';
import { ShareComponent } from '@app/product/share/share.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The head of a recipe: picture, title, times and nutrition. */
@Component({
  selector: 'app-recipe-overview',
  template: `
    <div class="picture">
      @if (pictureUrl(); as url) {
        <img class="dish" loading="lazy" alt="" [src]="url" />
      }
      <img class="label" src="assets/icons/label_mealbo.svg" alt="Mealbo" />
    </div>

    <header>
      <h1>{{ recipe().title }}</h1>
      <app-share [recipe]="recipe()" />
    </header>

    <div class="facts">
      <div class="times">
        <p>
          <b>{{ recipe().activeTimeInMinutes }} Min.</b>
          {{ 'app.recipe.activeDuration' | translate }}
        </p>
        <span class="clock"></span>
        <p>
          <b>{{ recipe().durationTotal }} Min.</b>
          {{ 'app.recipe.totalDuration' | translate }}
        </p>
      </div>
      @if (recipe().nutritional; as nutrients) {
        <div class="nutrition">
          @for (nutrient of nutrients; track nutrient.key) {
            <p>
              <b>{{ nutrient.value }}</b>
              {{ 'app.recipes.detail.' + nutrient.key | translate }}
            </p>
          }
          <small>{{ 'app.recipe.portionLegend' | translate }}</small>
        </div>
      }
    </div>
  `,
  styleUrl: './recipe-overview.component.scss',
  imports: [ShareComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecipeOverviewComponent {
  readonly recipe = input.required<Recipe>();
  readonly tabletMode = input(false);

  protected readonly pictureUrl = computed(() => {
    const { imageUrl, imageZoomUrl } = this.recipe();
    return (this.tabletMode() && imageZoomUrl) || imageUrl;
  });
}

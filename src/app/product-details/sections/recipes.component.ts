import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { tintOf } from '@app/product/pictures/picture-ground';
import type { RecipeTile } from '@app/product/recipe.model';
import { TruncatePipe } from '@app/product/truncate.pipe';
import { ItemCarouselComponent } from '@app/shared/item-carousel/item-carousel.component';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { Store } from '@ngxs/store';
import { NumberToTimestringPipe } from './number-to-timestring.pipe';

/** Recipes that use the product. */
@Component({
  selector: 'app-pd-exp-recipes',
  template: `
    <app-item-carousel trackByKey="id" [items]="recipeTiles()">
      <ng-template #itemTemplateRef let-recipe="item">
        <button type="button" (click)="goToRecipe(recipe)">
          <span class="picture" [style.background]="tintOf(recipe.id ?? '')">
            @if (recipe.imageUrl) {
              <img loading="lazy" alt="" [src]="recipe.imageUrl" />
            }
          </span>
          <b>{{ recipe.title | truncate: false : 33 : 110 }}</b>
          <small>{{ recipe.preparationTime | numberToTimestring }}</small>
        </button>
      </ng-template>
    </app-item-carousel>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: block;
      margin-block: calc(-1 * var(--vemo-space-2));
    }

    button {
      @include plain-button;

      & {
        display: flex;
        flex-direction: column;
        gap: var(--vemo-space-1);
        border-radius: var(--vemo-radius-md);
        text-align: start;
      }
    }

    .picture {
      position: relative;
      width: 100%;
      aspect-ratio: 4 / 3;
      margin-bottom: var(--vemo-space-1);
      overflow: hidden;
      border-radius: var(--vemo-radius-md);
    }

    img {
      position: absolute;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }

    b {
      font-weight: 700;
      hyphens: auto;
      overflow-wrap: anywhere;
    }

    small {
      margin-top: auto;
      color: var(--vemo-muted);
      font: var(--vemo-text-small);
    }
  `,
  imports: [ItemCarouselComponent, NumberToTimestringPipe, TruncatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdExpRecipesComponent {
  private readonly store = inject(Store);

  readonly recipeTiles = input.required<RecipeTile[]>();

  protected readonly tintOf = tintOf;

  protected goToRecipe({ id }: RecipeTile): void {
    if (!id) return;
    const route = { url: `/recipe/${encodeURIComponent(id)}`, routeType: RouteType.Page };
    this.store.dispatch(new NavigateToPage({ route }));
  }
}

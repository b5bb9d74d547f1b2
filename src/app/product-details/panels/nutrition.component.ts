import { ChangeDetectionStrategy, Component, computed, type ElementRef, input, signal, viewChild } from '@angular/core';
import type { NutritionInformation } from '@app/product/product-facts.model';
import { scrollBehavior } from '@common/ui/scrolling';
import { TranslatePipe } from '@ngx-translate/core';

/** The nutrition table for a reference quantity, and beside it, a swipe or a tap away, the one for a portion. */
@Component({
  selector: 'app-pd-exp-nutrition',
  templateUrl: './nutrition.component.html',
  styleUrl: './nutrition.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdExpNutritionComponent {
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');

  readonly nutritionInformation = input<NutritionInformation>({});

  protected readonly indexSlides = signal(0);
  protected readonly tables = computed(() => {
    const { nutritionInformationPerUnit, nutritionInformationPerPortion } = this.nutritionInformation();
    const perUnit = nutritionInformationPerUnit && { ...nutritionInformationPerUnit, numberOfServingsText: undefined };
    return [perUnit, nutritionInformationPerPortion].filter((table) => !!table);
  });

  protected selectNutritionTable(index: number): void {
    const track = this.track().nativeElement;
    track.scrollTo({ left: index * track.clientWidth, behavior: scrollBehavior() });
  }

  protected onSlideChange(): void {
    const { scrollLeft, clientWidth } = this.track().nativeElement;
    if (clientWidth) this.indexSlides.set(Math.round(scrollLeft / clientWidth));
  }
}

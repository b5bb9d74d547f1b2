/*
 * Supplies the placeholder template with the layout and the section it should draw. Both are
 * required, as one component serves several combinations.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { ProductDetailsLayout, ProductDetailsSection } from '../product-details.model';

/** The shape of a phone's page while there is no product to show. A tablet stays empty. */
@Component({
  selector: 'app-product-details-skeleton',
  templateUrl: './skeleton.component.html',
  styleUrl: './skeleton.component.scss',
  imports: [IonSkeletonText, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductDetailsSkeletonComponent {
  readonly layout = input.required<ProductDetailsLayout>();
  readonly section = input.required<ProductDetailsSection>();

  /**
   * The enums are exposed as fields because a template cannot see imports, only members of its
   * class.
   */
  protected readonly layoutPage = ProductDetailsLayout;
  protected readonly sectionPage = ProductDetailsSection;
  /**
   * Only the number of entries counts: a loop over them draws four rows.
   */
  protected readonly sectionRows = [1, 2, 3, 4];
}

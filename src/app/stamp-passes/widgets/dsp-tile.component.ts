import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { ObjectiveCode } from '@app/coupons/coupons.model';
import { DcImagesPipe } from '@app/coupons/widgets/dc-images.pipe';
import { DcLogoComponent } from '@app/coupons/widgets/dc-logo.component';
import { DcPictureComponent } from '@app/coupons/widgets/dc-picture.component';
import { ProductFlagComponent } from '@app/product/flag/product-flag.component';
import { selectWith } from '@app/shared/select-with';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { ignore } from '@common/utils/ignore';
import { IonButton } from '@ionic/angular/ion-button';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForward, eyeOffOutline, eyeOutline } from 'ionicons/icons';
import { DspChangesService } from '../stamp-pass-changes.service';
import { injectStampPassPages } from '../stamp-pass-pages';
import { canBeJoined, hasEnded, isActive, isFinished, isHidden, isPaused, isVisible } from '../stamp-pass-rules';
import { type Dsp, DspTileType } from '../stamp-passes.model';
import { DspSelectors } from '../stamp-passes.selectors';
import { DspProgressComponent } from './dsp-progress.component';
import { DspTimeLeftComponent } from './dsp-time-left.component';

/** A pass in a list: with the way to join it, or as type `Status` with its progress. It is a card for the canvas ground. */
@Component({
  selector: 'app-dsp-tile',
  templateUrl: './dsp-tile.component.html',
  styleUrl: './dsp-tile.component.scss',
  imports: [
    DcImagesPipe,
    DcLogoComponent,
    DcPictureComponent,
    DspProgressComponent,
    DspTimeLeftComponent,
    IonButton,
    IonIcon,
    IonItem,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    ProductFlagComponent,
    ThrottledClickDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspTileComponent {
  private readonly changes = inject(DspChangesService);
  private readonly pages = injectStampPassPages();
  private readonly sliding = viewChild.required(IonItemSliding);

  readonly dspTile = input.required<Dsp>();
  readonly dspTileType = input<DspTileType>(DspTileType.New);

  protected readonly icons = { chevronForward, eyeOffOutline, eyeOutline };
  protected readonly PAUSED = [{ type: 'dspClosed', text: 'app.dsp.paused' }];
  protected readonly canBeJoined = canBeJoined;
  protected readonly hasEnded = hasEnded;
  protected readonly isFinished = isFinished;
  protected readonly isHidden = isHidden;
  protected readonly isPaused = isPaused;

  protected readonly showsStatus = computed(() => this.dspTileType() === DspTileType.Status);
  protected readonly canSwipe = computed(() => !this.showsStatus() && isVisible(this.dspTile()));
  /** Hidden and not collecting: greyed out, and it leads nowhere. */
  protected readonly isPutAside = computed(() => isHidden(this.dspTile()) && !isActive(this.dspTile()));

  protected readonly channels = selectWith(() =>
    DspSelectors.getDspChannels(this.dspTile().channels, this.dspTileType()),
  );
  private readonly objective = selectWith(() => DspSelectors.getDspObjective(this.dspTile().objective));
  /** The programme itself is no club, and shows no logo. */
  protected readonly club = computed(() => this.dspTile().objective !== ObjectiveCode.ZZL && this.objective());

  protected join(): void {
    void this.changes.toggleParticipation(this.dspTile());
  }

  protected toggleVisibility(): void {
    this.closeSwipe();
    void this.changes.toggleVisibility(this.dspTile());
  }

  protected goToDspDetails(): void {
    this.closeSwipe();
    this.pages.openDetails(this.dspTile().code);
  }

  private closeSwipe(): void {
    this.sliding().close().catch(ignore);
  }
}

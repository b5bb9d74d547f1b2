import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { injectText } from '@common/i18n/text';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { ignore } from '@common/utils/ignore';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { play } from 'ionicons/icons';
import { firstValueFrom, from, timeout } from 'rxjs';
import { pictureUrlOf } from '../pictures/product-images.pipe';
import { type ProductVideo, UsedForEnum } from '../product.model';
import type { Player } from './player.model';
import { createPlayer } from './players';

/** A player whose frame is blocked never answers at all. */
const LONGEST_LOAD_MS = 20_000;

/** A video's thumbnail. In the full-screen modal its button plays the video; elsewhere it only shows that it is one. */
@Component({
  selector: 'app-video-player',
  templateUrl: './video-player.component.html',
  styleUrl: './video-player.component.scss',
  imports: [IonIcon, IonSpinner, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoPlayerComponent {
  private readonly text = injectText();
  private readonly destroyRef = inject(DestroyRef);
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');

  readonly video = input<ProductVideo>();
  readonly isModal = input(false, { transform: booleanAttribute });
  /** A video stops when its slide is left. */
  readonly isShown = input(true);

  private player?: Player;

  protected readonly playIcon = play;
  protected readonly status = signal<'stopped' | 'loading' | 'playing' | 'failed'>('stopped');
  protected readonly thumbnail = computed(() => {
    const video = this.video();
    return video ? pictureUrlOf(video.thumbnails, UsedForEnum.Medium) : URLS.ASSETS.DEFAULT_IMAGE_VIDEO;
  });

  constructor() {
    effect(() => {
      if (!this.isShown() && this.status() === 'playing') untracked(() => this.stopPlayer());
    });
    this.destroyRef.onDestroy(() => this.destroyPlayer());
  }

  protected async startPlayer(): Promise<void> {
    const video = this.video();
    if (!video || this.status() === 'loading') return;
    this.status.set('loading');
    try {
      this.player ??= await this.load(video);
      if (this.destroyRef.destroyed) return this.destroyPlayer();
      await this.player.play();
      this.status.set('playing');
    } catch {
      this.status.set('failed');
    }
  }

  private load(video: ProductVideo): Promise<Player> {
    const loading = createPlayer(video, {
      container: this.container().nativeElement,
      title: this.text('app.product.media.video'),
      onPlayingChange: (isPlaying) => this.status.set(isPlaying ? 'playing' : 'stopped'),
    });
    return firstValueFrom(from(loading).pipe(timeout(LONGEST_LOAD_MS)));
  }

  private stopPlayer(): void {
    Promise.resolve(this.player?.pause()).catch(ignore);
    this.status.set('stopped');
  }

  private destroyPlayer(): void {
    Promise.resolve(this.player?.destroy()).catch(ignore);
  }
}

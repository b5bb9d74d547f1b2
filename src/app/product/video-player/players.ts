import { SETTINGS } from '@app/core/environment/settings';
import type { ProductVideo } from '../product.model';
import type { Player, Stage } from './player.model';
import { createYouTubePlayer } from './youtube-player';

/** Nothing is fetched from a video host before this is called. Rejects when the player cannot be loaded. */
export async function createPlayer({ provider, id }: ProductVideo, stage: Stage): Promise<Player> {
  if (provider === 'YOUTUBE') return createYouTubePlayer(id, stage);
  if (provider === 'VIMEO') return createVimeoPlayer(id, stage);
  return createFramePlayer(frameAddress(id), stage);
}

async function createVimeoPlayer(id: string, { container, onPlayingChange }: Stage): Promise<Player> {
  const { default: VimeoPlayer } = await import('@vimeo/player');
  // The library remembers its player by element, also one that failed, so each attempt gets an element of its own.
  const holder = document.createElement('div');
  container.replaceChildren(holder);
  const player = new VimeoPlayer(holder, { id: parseInt(id, 10), playsinline: false });
  player.on('play', () => onPlayingChange(true));
  player.on('pause', () => onPlayingChange(false));
  player.on('ended', () => onPlayingChange(false));
  await player.ready();
  return player;
}

/** Throws for an address that is neither encrypted nor on a host of ours. */
export function frameAddress(id: string, playerAddress = SETTINGS.videoPlayer): string {
  const address = new URL(`${playerAddress}/${encodeURIComponent(id)}`);
  const isOurs = [SETTINGS.host, SETTINGS.cdnHost].includes(address.origin);
  if (address.protocol !== 'https:' && !isOurs) throw new Error(`No video may be played from ${address.origin}.`);
  return address.href;
}

/** A plain frame takes no orders: taking it away is the only way to stop it. */
function createFramePlayer(src: string, { container, title }: Stage): Player {
  const frame = Object.assign(document.createElement('iframe'), { src, title, allow: 'autoplay; fullscreen' });
  return {
    play: () => container.replaceChildren(frame),
    pause: () => frame.remove(),
    destroy: () => frame.remove(),
  };
}

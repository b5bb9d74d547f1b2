import type { Player, Stage } from './player.model';

const API_SCRIPT = 'https://www.youtube.com/iframe_api';
const State = { unstarted: -1, ended: 0, playing: 1, paused: 2 };

interface YouTubeApi {
  ready(callback: () => void): void;
  Player: new (element: Element, options: object) => { playVideo(): void; pauseVideo(): void; destroy(): void };
}

const loadedApi = () => (window as { YT?: YouTubeApi }).YT;

function loadScript(): Promise<unknown> {
  return new Promise((resolve, reject) => {
    const script = Object.assign(document.createElement('script'), { src: API_SCRIPT, onload: resolve });
    script.onerror = () => {
      script.remove();
      reject(new Error('The video player could not be fetched.'));
    };
    document.head.append(script);
  });
}

export async function createYouTubePlayer(id: string, { container, onPlayingChange }: Stage): Promise<Player> {
  if (!loadedApi()) await loadScript();
  const api = loadedApi();
  if (!api) throw new Error('The video host sent no player.');
  await new Promise<void>((resolve) => api.ready(resolve));

  const onStateChange = ({ data: state }: { data: number }) => {
    if (state === State.unstarted || state === State.playing) onPlayingChange(true);
    if (state === State.ended || state === State.paused) onPlayingChange(false);
  };

  // The player replaces the element that it is given.
  const placeholder = document.createElement('div');
  container.replaceChildren(placeholder);

  return new Promise((resolve, reject) => {
    const onError = () => reject(new Error('The video cannot be played.'));
    const onReady = () =>
      resolve({ play: () => player.playVideo(), pause: () => player.pauseVideo(), destroy: () => player.destroy() });
    const videoId = encodeURIComponent(id);
    const player = new api.Player(placeholder, { videoId, events: { onReady, onError, onStateChange } });
  });
}

export interface Player {
  play(): Promise<unknown> | void;
  pause(): Promise<unknown> | void;
  destroy(): Promise<unknown> | void;
}

export interface Stage {
  /** The player puts its frame in here. */
  container: HTMLElement;
  title: string;
  onPlayingChange: (isPlaying: boolean) => void;
}

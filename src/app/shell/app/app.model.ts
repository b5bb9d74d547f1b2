export interface Buildconfig {
  lastBuild: number;
  /** When the data shipped with the app was produced. */
  lastPreload: number;
  version: string;
  build: string;
}

export const appReload = {
  /** Starts the app again from its entry point. */
  reload: () => location.reload(),
};

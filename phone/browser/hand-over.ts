export const PAGE_CLASS = 'web-page';
export const APP_REACHED = 'appreached';

/**
 * The shop answers the app's return addresses with the app itself, so a redirect can bring this script into the in-app
 * browser. It then stops the page before a second app can start, and tells the phone around it.
 *
 * @returns Whether that was the case.
 */
export function handOverToBrowser(): boolean {
  const frame = window.frameElement;
  if (!frame?.classList.contains(PAGE_CLASS)) return false;
  window.stop();
  frame.dispatchEvent(new CustomEvent(APP_REACHED, { detail: location.href }));
  return true;
}

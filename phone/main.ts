import { handOverToBrowser } from './browser/hand-over';

// The bundler inlines this import, so the phone stands before the page's next script runs.
if (!handOverToBrowser()) void import('./phone');

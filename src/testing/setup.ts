import { bridge } from './bridge';

// The bridge looks for its native side only once, so this has to come before anything imports a plugin.
bridge.install();

// What jsdom lacks.
window.matchMedia = (media) =>
  Object.assign(new EventTarget(), {
    media,
    matches: false,
    addListener() {},
    removeListener() {},
  }) as unknown as MediaQueryList;

beforeEach(() => {
  bridge.reset();
  localStorage.clear();
  sessionStorage.clear();
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

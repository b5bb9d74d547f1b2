import { platform } from '../platform';
import type { BridgedPlugin, CallOptions } from './native-plugin';

/** Leaves in `window` what Capacitor looks for when the app starts. */
export function installBridge(plugins: BridgedPlugin[]) {
  const named = (name: string) => plugins.find((plugin) => plugin.name === name);

  Object.assign(window, {
    // The marks of the real shells. Under a custom platform, every plugin would first load its browser fallback.
    ...(platform === 'ios' ? { webkit: { messageHandlers: { bridge: {} } } } : { androidBridge: {} }),
    Capacitor: {
      PluginHeaders: plugins.map(({ name, methodNames }) => ({
        name,
        methods: [
          { name: 'addListener', rtype: 'callback' },
          ...methodNames.map((method) => ({ name: method, rtype: 'promise' })),
        ],
      })),
      nativePromise: (plugin: string, method: string, options?: CallOptions) => named(plugin)?.call(method, options),
      nativeCallback: (plugin: string, _method: 'addListener', options: CallOptions, listener: () => void) =>
        named(plugin)?.listen(options, listener),
    },
  });
}

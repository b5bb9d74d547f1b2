import { record } from './log';

/** The methods of a plugin's interface as the native side writes them: it may answer at once. */
type Methods<Api> = {
  [Name in keyof Api]?: Api[Name] extends (...options: infer Options) => Promise<infer Answer>
    ? (...options: Options) => Answer | Promise<Answer>
    : never;
};

type Listener = (data: unknown) => void;

export interface CallOptions {
  key?: string;
  eventName?: string;
  callbackId?: string;
}

/** A plugin as the bridge sees it, whatever its interface. */
export type BridgedPlugin = Pick<NativePlugin<unknown>, 'name' | 'methodNames' | 'call' | 'listen'>;

/** Only what survives JSON crosses a real bridge, and the two sides never share an object. */
const carried = <Value>(value: Value): Value =>
  value === undefined ? value : (JSON.parse(JSON.stringify(value)) as Value);

/** The native side of one plugin. Everything that passes through it is logged. */
export class NativePlugin<Api, Events = Record<never, never>> {
  private readonly methods: Record<string, (options: CallOptions) => unknown>;
  private readonly listeners = new Map<string | undefined, { eventName?: string; listener: Listener }>();
  private unheard: { eventName: string; data: unknown }[] = [];

  /** @param traits.storage Of its calls only the key is logged, never a value. */
  constructor(
    readonly name: string,
    methods: Methods<Api>,
    private readonly traits: { storage?: boolean } = {},
  ) {
    this.methods = {
      ...methods,
      removeListener: ({ callbackId }) => void this.listeners.delete(callbackId),
      removeAllListeners: () => this.listeners.clear(),
    };
  }

  get methodNames() {
    return Object.keys(this.methods);
  }

  async call(method: string, given: CallOptions = {}): Promise<unknown> {
    const options = carried(given);
    const data = this.traits.storage ? { key: options.key } : options;
    record({ kind: 'call', plugin: this.name, name: method, data });
    return carried(await this.methods[method]?.(options));
  }

  /** @returns The id by which the app removes the listener. */
  listen({ eventName }: CallOptions, listener: Listener): string {
    record({ kind: 'call', plugin: this.name, name: 'addListener', data: { eventName } });
    const callbackId = crypto.randomUUID();
    this.listeners.set(callbackId, { eventName, listener });

    const waiting = this.unheard.filter((event) => event.eventName === eventName);
    this.unheard = this.unheard.filter((event) => event.eventName !== eventName);
    for (const { data } of waiting) deliver(listener, data);
    return callbackId;
  }

  isHeard(eventName: keyof Events & string) {
    return this.listenersOf(eventName).length > 0;
  }

  emit<Name extends keyof Events & string>(eventName: Name, data: Events[Name]) {
    record({ kind: 'event', plugin: this.name, name: eventName, data });
    for (const { listener } of this.listenersOf(eventName)) deliver(listener, data);
  }

  /** For events that must not get lost while the app is still starting. */
  emitWhenHeard<Name extends keyof Events & string>(eventName: Name, data: Events[Name]) {
    if (!this.isHeard(eventName)) this.unheard.push({ eventName, data });
    this.emit(eventName, data);
  }

  private listenersOf(eventName: string) {
    return [...this.listeners.values()].filter((entry) => entry.eventName === eventName);
  }
}

/** The app's code never runs in the middle of the phone's, so neither its calls nor its errors can upset it. */
function deliver(listener: Listener, data: unknown) {
  queueMicrotask(() => listener(carried(data)));
}

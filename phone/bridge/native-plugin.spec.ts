import type { PersistentStoragePlugin } from '@common/plugins/plugins.model';
import { log } from './log';
import { NativePlugin } from './native-plugin';

const linkPlugin = () => new NativePlugin<unknown, { link: { url: string } }>('Links', {});

describe('NativePlugin', () => {
  it('keeps an early event for the first listener of that event only', async () => {
    const plugin = linkPlugin();
    const [other, first, second] = [vi.fn(), vi.fn(), vi.fn()];

    plugin.emit('link', { url: 'lost' });
    plugin.emitWhenHeard('link', { url: 'kept' });
    plugin.listen({ eventName: 'other' }, other);
    plugin.listen({ eventName: 'link' }, first);
    plugin.listen({ eventName: 'link' }, second);
    await Promise.resolve();

    expect([other, first, second].map(({ mock }) => mock.calls)).toEqual([[], [[{ url: 'kept' }]], []]);
  });

  it('removes exactly the listener that is named', async () => {
    const plugin = linkPlugin();
    const [gone, staying] = [vi.fn(), vi.fn()];
    const callbackId = plugin.listen({ eventName: 'link' }, gone);
    plugin.listen({ eventName: 'link' }, staying);

    await plugin.call('removeListener', { callbackId });
    plugin.emit('link', { url: 'any' });
    await Promise.resolve();

    expect(gone).not.toHaveBeenCalled();
    expect(staying).toHaveBeenCalledOnce();
  });

  it('hands secrets on, but keeps them out of the log', async () => {
    const [set, listener] = [vi.fn(), vi.fn()];
    const stored = { key: 'auth', value: 'hush' };
    const link = { url: 'https://vemo.example/success?code=hush' };
    const links = linkPlugin();
    links.listen({ eventName: 'link' }, listener);

    links.emit('link', link);
    await new NativePlugin<PersistentStoragePlugin>('Storage', { set }, { storage: true }).call('set', stored);

    expect(set).toHaveBeenCalledWith(stored);
    expect(listener).toHaveBeenCalledWith(link);
    expect(log.at(-1)?.data).toEqual({ key: 'auth' });
    expect(JSON.stringify(log)).not.toContain('hush');
  });
});

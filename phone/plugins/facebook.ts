import type { FacebookPlugin } from '@common/plugins/plugins.model';
import { NativePlugin } from '../bridge/native-plugin';

export const facebook = new NativePlugin<FacebookPlugin, { deferredDeepLinkOpen: { url: string } }>('Facebook', {});

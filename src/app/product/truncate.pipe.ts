import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DeviceSelectors } from '@common/device/device.selectors';
import { Store } from '@ngxs/store';

/** Shortens a long text at a word boundary. A tablet has room for more of it. */
@Pipe({ name: 'truncate' })
export class TruncatePipe implements PipeTransform {
  private readonly store = inject(Store);

  transform(text: string | null | undefined, skip = false, phoneLength = 180, tabletLength = 300): string {
    const limit = this.store.selectSnapshot(DeviceSelectors.tabletMode) ? tabletLength : phoneLength;
    if (!text || skip || text.length < limit) return text ?? '';

    const cut = text.slice(0, limit).replace(/[ -]$/, '');
    const wholeWords = cut.slice(0, Math.max(0, cut.lastIndexOf(' ')));
    return `${wholeWords}...`;
  }
}

import { inject } from '@angular/core';
import type { CanActivateChildFn } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { map, take } from 'rxjs';

/** No page is drawn before its texts have been read. */
export const whenTextsAreRead: CanActivateChildFn = () => {
  const translate = inject(TranslateService);
  return (
    !!translate.getCurrentLang() ||
    translate.onLangChange.pipe(
      take(1),
      map(() => true),
    )
  );
};

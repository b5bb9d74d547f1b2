import dayjs from 'dayjs';
import 'dayjs/locale/de';
import 'dayjs/locale/en';
import 'dayjs/locale/fr';
import 'dayjs/locale/it';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import duration from 'dayjs/plugin/duration';
import isSameOrAfter from 'dayjs/plugin/isSameOrAfter';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import utc from 'dayjs/plugin/utc';

[advancedFormat, customParseFormat, duration, isSameOrAfter, localizedFormat, utc].forEach((plugin) =>
  dayjs.extend(plugin),
);

/** Parse patterns without an offset strictly, `appDate(text, pattern, true)`: otherwise 31 February is 3 March. */
export const appDate = dayjs;

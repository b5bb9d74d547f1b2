// The ES modules, because the CommonJS ones break the start-up script as soon as they become a part of it.
import dayjs from 'dayjs/esm';
import 'dayjs/esm/locale/de';
import british from 'dayjs/esm/locale/en-gb';
import french from 'dayjs/esm/locale/fr';
import italian from 'dayjs/esm/locale/it';
import advancedFormat from 'dayjs/esm/plugin/advancedFormat';
import customParseFormat from 'dayjs/esm/plugin/customParseFormat';
import duration from 'dayjs/esm/plugin/duration';
import isSameOrAfter from 'dayjs/esm/plugin/isSameOrAfter';
import localizedFormat from 'dayjs/esm/plugin/localizedFormat';
import utc from 'dayjs/esm/plugin/utc';

[advancedFormat, customParseFormat, duration, isSameOrAfter, localizedFormat, utc].forEach((plugin) =>
  dayjs.extend(plugin),
);

// The library's own English is American: 1 November would stand where 11 January is meant. And short dates have points
// in all of Switzerland, whatever is usual in the country that a language comes from.
for (const language of [{ ...british, name: 'en' }, french, italian]) {
  dayjs.locale({ ...language, formats: { ...language.formats, L: 'DD.MM.YYYY' } }, undefined, true);
}

/** Parse patterns without an offset strictly, `appDate(text, pattern, true)`: otherwise 31 February is 3 March. */
export const appDate = dayjs;

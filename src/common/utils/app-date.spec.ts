import { appDate } from './app-date';

it.each([
  ['de', 'Dienstag, 14. März', '14.03.2023'],
  ['fr', 'mardi, 14 mars', '14.03.2023'],
  ['it', 'martedì, 14º marzo', '14.03.2023'],
  ['en', 'Tuesday, 14th March', '14.03.2023'],
])('writes a date in %s', (language, long, short) => {
  const date = appDate('2023-03-14').locale(language);
  expect([date.format('dddd, Do MMMM'), date.format('L')]).toEqual([long, short]);
});

it("reads the server's times as the same moment in every time zone", () => {
  const moment = Date.UTC(2023, 2, 14, 22, 30);
  expect(appDate('2023-03-14T23:30:00.000+0100', 'YYYY-MM-DDTHH:mm:ss.000ZZ').valueOf()).toBe(moment);
  expect(appDate.utc('2023-03-14T22:30:00').local().hour()).toBe(new Date(moment).getHours());
  expect(appDate('31.02.2023', 'DD.MM.YYYY', true).isValid()).toBe(false);
});

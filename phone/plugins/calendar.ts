import type { CapacitorCalendarPlugin } from '@ebarooni/capacitor-calendar';
import { NativePlugin } from '../bridge/native-plugin';
import { ask, showNote } from '../screen/system-ui';

const ADD = 'Add';

export const calendar = new NativePlugin<CapacitorCalendarPlugin>('CapacitorCalendar', {
  async createEventWithPrompt({ title, location, startDate = Date.now(), endDate = startDate } = {}) {
    // Made only now: the first formatter costs a slow phone a tenth of a second.
    const when = new Intl.DateTimeFormat('en-GB', { dateStyle: 'full', timeStyle: 'short' });
    const message = [title, when.formatRange(startDate, endDate), location].filter(Boolean).join(' · ');
    const answer = await ask({ title: 'New event', message, answers: ['Cancel', ADD] });
    if (answer !== ADD) return { id: null };
    showNote('The event is in the calendar');
    return { id: String(startDate) };
  },
});

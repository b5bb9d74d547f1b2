import { ignore } from '@common/utils/ignore';
import { log } from '../bridge/log';
import { box, element } from '../screen/dom';
import { choice } from './fields';
import { lineOfEntry, lineOfReport, type LogLine, type ShopReport, type Topic, TOPICS } from './log-lines';

const MAX_LINES = 200;
const REFRESH_INTERVAL = 1000;

const reports = new Map<number, LogLine>();
let topic: Topic = 'all';

/** What the phone and the shop were told, newest first. It keeps itself up to date until `closed` aborts. */
export function logPanel(closed: AbortSignal) {
  const list = element('ol', { className: 'log', ariaLabel: 'Log' });
  const lineOf = once(lineOfEntry);
  const rowOf = once(row);

  const draw = () => {
    const lines = [...log.map(lineOf), ...reports.values()].filter((line) => topic === 'all' || line.topic === topic);
    const newestFirst = lines.sort((a, b) => a.time - b.time).reverse();
    showRows(list, newestFirst.slice(0, MAX_LINES).map(rowOf));
  };
  const refresh = async () => {
    if (closed.aborted) return;
    await fetchReports().catch(ignore);
    draw();
    setTimeout(() => void refresh(), REFRESH_INTERVAL);
  };
  draw();
  void refresh();

  const filter = choice<Topic>('Show', TOPICS, topic, (chosen) => {
    topic = chosen;
    draw();
  });
  return box('card', element('h3', {}, 'What the phone was told'), filter, list);
}

/** Begins with this start of the app, like the log, and overlaps by a moment so that no report slips through. */
async function fetchReports() {
  const since = Math.max(Math.floor(performance.timeOrigin), ...[...reports.values()].map(({ time }) => time - 1));
  const response = await fetch(`/phone/reports?since=${since}`);
  for (const report of ((await response.json()) as { reports: ShopReport[] }).reports) {
    if (!reports.has(report.id)) reports.set(report.id, lineOfReport(report));
  }
  for (const id of [...reports.keys()].slice(0, -MAX_LINES)) reports.delete(id);
}

function row({ time, title, source, detail }: LogLine) {
  const summary = element(
    'summary',
    {},
    element('strong', {}, title),
    element('time', {}, new Date(time).toLocaleTimeString('en-GB')),
    element('small', {}, source),
  );
  const text = element('pre');
  const ontoggle = () => (text.textContent = JSON.stringify(detail, null, 2));
  return element('li', {}, element('details', { ontoggle }, summary, text));
}

/** Rows that stay are not touched, so they keep the focus and their open details. */
function showRows(list: HTMLElement, rows: Element[]) {
  for (const old of [...list.children]) if (!rows.includes(old)) old.remove();
  rows.forEach((wanted, index) => {
    if (list.children[index] !== wanted) list.insertBefore(wanted, list.children.item(index));
  });
}

function once<From extends object, To>(make: (from: From) => To) {
  const made = new WeakMap<From, To>();
  return (from: From): To => {
    const result = made.get(from) ?? make(from);
    made.set(from, result);
    return result;
  };
}

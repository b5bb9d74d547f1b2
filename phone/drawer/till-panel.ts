import { copied } from '../plugins/clipboard';
import { display } from '../plugins/screen-brightness';
import { box, element } from '../screen/dom';

const reading = (title: string, value: string) =>
  element('label', { className: 'switch' }, title, element('output', {}, value));

/** What the cards change on the phone, and where there are some to try. */
export const tillPanel = () =>
  box(
    'card',
    reading('Brightness', `${Math.round(display.brightness * 100)} %`),
    reading('Clipboard', copied.text || 'Empty'),
    element('a', { className: 'example', href: '/sample-cards', target: '_blank' }, 'Sample cards and barcodes'),
  );

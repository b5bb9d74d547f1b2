import { element } from '../screen/dom';

export function toggleSwitch(title: string, checked: boolean, change: (checked: boolean) => void) {
  const input = element('input', { type: 'checkbox', role: 'switch', checked });
  input.addEventListener('change', () => change(input.checked));
  return element('label', { className: 'switch' }, title, input);
}

/** A row of chips of which one is chosen. */
export function choice<Value extends string>(
  name: string,
  titles: Record<Value, string>,
  chosen: Value,
  choose: (value: Value) => void,
) {
  const chips = (Object.keys(titles) as Value[]).map((value) => {
    const input = element('input', { type: 'radio', name, checked: value === chosen, onchange: () => choose(value) });
    return element('label', { className: 'chip' }, input, titles[value]);
  });
  return element('div', { className: 'row', role: 'radiogroup', ariaLabel: name }, ...chips);
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Folds its content between no height and its natural one. While closed, nothing in it can be reached. */
@Component({
  selector: 'app-dynamic-height-accordion',
  template: '<div><ng-content /></div>',
  styles: `
    :host {
      display: grid;
      grid-template: 0fr / minmax(0, 1fr);
      visibility: hidden;
      transition: 600ms ease-in-out;
      transition-property: grid-template-rows, padding, visibility;

      @media (prefers-reduced-motion: reduce) {
        transition: none;
      }
    }

    :host(.open) {
      grid-template-rows: 1fr;
      padding-bottom: var(--vemo-space-2);
      visibility: inherit;
    }

    div {
      position: relative;
      overflow: hidden;
    }
  `,
  host: { '[class.open]': 'open()', '[inert]': '!open()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DynamicHeightAccordionComponent {
  readonly open = input.required<boolean>();
}

import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, contentChild, input, signal, TemplateRef } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonButton } from '@ionic/angular/ion-button';
import { chevronDown, chevronUp } from 'ionicons/icons';
import type { Tools } from './tool';

/** A button for each tool, and then the template inside it. Both exist only while the card is open. */
@Component({
  selector: 'app-debug-card',
  template: `
    <h3>
      <button type="button" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
        <span>{{ heading() }}</span>
        <ion-icon [icon]="isOpen() ? icons.chevronUp : icons.chevronDown" aria-hidden="true" />
      </button>
    </h3>
    @if (isOpen()) {
      <div>
        @for (tool of buttons(); track tool) {
          <ion-button expand="block" fill="outline" (click)="tool.run($event)">{{ tool.label }}</ion-button>
        }
        <ng-container [ngTemplateOutlet]="content() ?? null" />
      </div>
    }
  `,
  styles: `
    @use '../page' as *;

    :host {
      @include group;
    }

    h3 {
      margin: 0;
    }

    button {
      @include row-button;
    }

    div {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vemo-space-2);
      padding-bottom: var(--vemo-space-4);
    }
  `,
  imports: [IonButton, IonIcon, NgTemplateOutlet],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebugCardComponent {
  readonly heading = input.required<string>();
  readonly tools = input<Tools>({});

  protected readonly icons = { chevronDown, chevronUp };
  protected readonly content = contentChild(TemplateRef);
  protected readonly buttons = computed(() => Object.values(this.tools()));
  protected readonly isOpen = signal(false);
}

import { Directive, type Signal } from '@angular/core';
import type { Step } from '@app/product/counter.model';
import { HeaderComponent } from '@app/shared/header/header.component';
import { JoinPipe } from '@app/shared/pipes/join.pipe';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CounterRowComponent } from '../controls/counter-row.component';
import { StepperWithFixedStepsComponent } from '../controls/stepper-with-fixed-steps.component';
import { SuffixForEachPipe } from '../list.pipes';
import { PortionsModal } from './portions-modal';

/** What the shared template needs. */
export const PORTION_STEPS_IMPORTS = [
  CounterRowComponent,
  HeaderComponent,
  IonContent,
  IonHeader,
  JoinPipe,
  StepperWithFixedStepsComponent,
  SuffixForEachPipe,
  TranslatePipe,
] as const;

/** The texts are translation keys. */
interface Wording {
  title: string;
  portion: string;
  total: string;
  remark: string;
  unit: string;
  separator: string;
}

/** A modal with one stepper for each portion. */
@Directive()
export abstract class PortionStepsModal extends PortionsModal {
  protected abstract readonly wording: Wording;
  protected abstract readonly shown: Signal<{ steps?: Step[]; summary?: Step[]; totalWeight?: number }>;
}

import { checkmarkCircleOutline, informationCircleOutline, removeCircle, warning } from '@common/ui/start-up-icons';
import type { UiHintType } from './notifications.model';

export const HINT_ICONS: Partial<Record<UiHintType, string>> = {
  success: checkmarkCircleOutline,
  warning,
  error: removeCircle,
  information: informationCircleOutline,
};

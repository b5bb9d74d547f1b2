import type { BiometricPromptPlugin } from '@common/plugins/plugins.model';
import { inAppLanguage } from '../app-language';
import { NativePlugin } from '../bridge/native-plugin';
import { remembered } from '../memory';
import type { Biometrics } from '../phone.model';
import { platform } from '../platform';
import { ask } from '../screen/system-ui';

/** The question is in the app's language, so the button that stands in for a face or a finger is too. */
const PASSES = {
  de: { face: 'Gesicht zeigen', finger: 'Finger auflegen' },
  fr: { face: 'Montrer le visage', finger: 'Poser le doigt' },
  it: { face: 'Mostra il volto', finger: 'Appoggia il dito' },
  en: { face: 'Show your face', finger: 'Touch the sensor' },
};

export const enrolled = remembered<Biometrics>('biometrics', platform === 'ios' ? 'face' : 'finger');

export function setBiometrics(method: Biometrics) {
  enrolled.value = method;
}

function enrolledMethod() {
  const method = enrolled.value;
  if (method === 'none') throw new Error('Neither a face nor a finger is enrolled.');
  return method;
}

export const biometricPrompt = new NativePlugin<BiometricPromptPlugin>('BiometricPrompt', {
  isAvailable: () => ({ method: enrolledMethod() }),
  async show({ title, description, fallbackButtonTitle, cancelButtonTitle, disableBackup }) {
    const passes = [...(disableBackup ? [] : [fallbackButtonTitle]), inAppLanguage(PASSES)[enrolledMethod()]];
    const answer = await ask({ title, message: description, answers: [cancelButtonTitle, ...passes] });
    if (!answer || !passes.includes(answer)) throw new Error('The check was cancelled.');
  },
});

export const BiometricAuthType = {
  None: 'none',
  FaceRecognotion: 'face',
  FingerprintRecognition: 'touch',
  Biometric: 'biometric',
} as const;
export type BiometricAuthType = (typeof BiometricAuthType)[keyof typeof BiometricAuthType];

export type ProtectedSection = 'card_module' | 'checkout' | 'user_profile';
export type ProtectedSections = Record<ProtectedSection, boolean>;

export const isBiometricMethod = (type: BiometricAuthType | null): type is Exclude<BiometricAuthType, 'none'> =>
  type !== null && type !== BiometricAuthType.None;

const METHOD_NAMES = {
  face: { ios: 'app.auth.face.ios', other: 'app.auth.face.android' },
  touch: { ios: 'app.auth.fingerprint.ios', other: 'app.auth.fingerprint.android' },
  biometric: { ios: 'app.auth.biometric.android', other: 'app.auth.biometric.android' },
};

export const BiometricAuthTypeMessages = {
  /** The text key of what this kind of phone calls the method. */
  GET_OS_MESSAGE_STRING: (type: BiometricAuthType | null, platform: string) =>
    isBiometricMethod(type) ? METHOD_NAMES[type][platform === 'ios' ? 'ios' : 'other'] : undefined,
};

export interface BiometricSensor {
  available: boolean;
  type?: 'TouchID' | 'FaceID' | 'Biometrics';
}

export interface Biometrics {
  getSensor(): Promise<BiometricSensor>;
  /** No success when the person cancels; rejects when the sensor fails. The phone's own code doesn't pass the prompt. */
  prompt(message: string): Promise<{ success: boolean }>;
}

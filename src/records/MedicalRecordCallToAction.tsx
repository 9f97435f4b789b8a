export interface MedicalRecordCallToActionProps {
  ctaKey: string;
  message: string;
  backgroundColor?: string;
  includeHorizontalMargin?: boolean;
}

/** Invites to have one's medical records fetched. */
export function MedicalRecordCallToAction(_props: MedicalRecordCallToActionProps) {
  return null;
}

import { CardLinkButton } from '#/content/static/CardLinkButton';

interface Props {
  label?: string;
  isFirst?: boolean;
  onPress: () => void;
}

/** A treatment in a list of treatments. */
export function TreatmentButton({ label, ...link }: Props) {
  return (
    <CardLinkButton iconName="pill" testID="TreatmentButton" {...link}>
      {label}
    </CardLinkButton>
  );
}

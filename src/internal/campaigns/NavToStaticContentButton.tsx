/*
 * Renders a labelled button that opens the StaticContent route for the given target, with a stock
 * description when the caller passes none.
 */
import { useNavigation } from '@react-navigation/native';

import { ButtonWithDescription } from '../ButtonWithDescription';

interface Props {
  buttonText: string;
  target: string;
  description?: string;
}

export function NavToStaticContentButton({
  buttonText,
  target,
  description = 'Entry point to static content page.',
}: Props) {
  const { navigate } = useNavigation();
  return (
    <ButtonWithDescription
      buttonText={buttonText}
      description={description}
      onPress={() => navigate('StaticContent', { target })}
    />
  );
}

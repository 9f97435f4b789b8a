import { Pressable } from 'react-native';

import { hapticService } from '#/design/hapticService';
import { CheckboxActiveIcon } from '#/design/icons/CheckboxActiveIcon';
import { CheckboxInactiveIcon } from '#/design/icons/CheckboxInactiveIcon';

interface Props {
  input: { value: boolean; onChange: (value: boolean) => void };
  /** What is ticked: the box stands beside its text. */
  answer: string;
  onChangeAction?: () => void;
}

/** The tick box of a filter. */
export function Checkbox({ input: { value, onChange }, answer, onChangeAction }: Props) {
  function press() {
    hapticService.light();
    onChange(!value);
    onChangeAction?.();
  }

  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={value}
      accessibilityLabel={answer}
      hitSlop={12}
      testID={`Checkbox-${answer}`}
      onPress={press}
    >
      {value ? <CheckboxActiveIcon /> : <CheckboxInactiveIcon />}
    </Pressable>
  );
}

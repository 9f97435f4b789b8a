import { View } from 'react-native';

import { TextButton } from '#/design/buttons/TextButton';
import { IconButton } from '#/design/kit';
import { useAppTheme } from '#/design/theme';
import { CARD_VIEW_STYLES } from '#/design/tokens/surfaces';

import { isIconButton, type CardButton } from '../elements/interfaceElement';
import { runAction } from '../elements/runAction';

interface Props {
  buttons?: CardButton[];
  /** Of the icons; the theme's when absent. */
  color?: string;
}

/** The buttons at the lower right of a card. */
export function CardButtons({ buttons = [], color }: Props) {
  const { colors } = useAppTheme();
  if (buttons.length === 0) return null;
  return (
    <View style={CARD_VIEW_STYLES.buttonsContainer}>
      {buttons.map((button, index) => {
        const press = { onPress: () => runAction(button.action), testID: `CardButton-${index}` };
        return isIconButton(button) ? (
          <IconButton
            key={index}
            {...press}
            icon={button.icon}
            size={20}
            iconColor={color ?? colors.icon}
            containerColor="transparent"
            accessibilityLabel={button.text || button.icon.replaceAll('-', ' ')}
          />
        ) : (
          <TextButton key={index} {...press}>
            {button.text}
          </TextButton>
        );
      })}
    </View>
  );
}

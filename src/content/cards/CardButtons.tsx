import { StyleSheet, View } from 'react-native';

import { TextButton } from '#/design/buttons/TextButton';
import { IconButton } from '#/design/kit';
import { useAppTheme } from '#/design/theme';

import { isIconButton, type CardButton } from '../elements/interfaceElement';
import { runAction } from '../elements/runAction';

interface Props {
  buttons?: CardButton[];
  /** Of the icons; the theme's when absent. */
  color?: string;
  /** At the lower left instead. */
  atStart?: boolean;
}

/** The buttons at the lower right of a card. */
export function CardButtons({ buttons = [], color, atStart = false }: Props) {
  const { colors } = useAppTheme();
  if (buttons.length === 0) return null;
  const edge = buttons.at(atStart ? 0 : -1);
  // What is seen of it stands in line with the card's content; only its touch area reaches beyond.
  const reach = edge && isIconButton(edge) ? -11 : -16;
  return (
    <View style={[styles.buttons, atStart ? [styles.atStart, { marginLeft: reach }] : { marginRight: reach }]}>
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
          <TextButton
            key={index}
            {...press}
            accessibilityLabel={button.accessibilityLabel}
            labelStyle={{ textAlign: atStart ? 'left' : 'right' }}
          >
            {button.text}
          </TextButton>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', alignItems: 'center', marginTop: 10 },
  atStart: { justifyContent: 'flex-start' },
});

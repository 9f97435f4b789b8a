/*
 * Decides what a press on the back control does. The page only records the press in a shared
 * watched value; this component listens to it while its page is focused, then either leaves at
 * once or opens the question. Both "Discard" and the direct way out go through the same function.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { WrappingTextButton } from '#/design/buttons/WrappingTextButton';
import { ModalBox } from '#/design/modal/ModalBox';
import { COLORS } from '#/design/tokens/colors';
import { BodyMedium, TitleLarge } from '#/design/typography';

import { useMessageInput, useMessageInputText } from '../messageInput';

/**
 * Answers the back control of a page with a composer (`setPressedBack`): whoever has written something is asked first. What
 * is on its way already can't be discarded any more.
 */
export function DiscardConfirmationModal({ testID, composer }: { testID: string; composer: string }) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const { back, setPressedBack } = useMessageInput();
  const { shown, resetInput } = useMessageInputText(composer);
  const [isAsking, setIsAsking] = useState(false);

  // A draft that is being sent is kept: resetting would empty its text, which a failed sending
  // needs for another try.
  function leave() {
    setIsAsking(false);
    if (!shown.get().isSending.get()) resetInput();
    navigation.goBack();
  }

  // An effect event sees the current state without being a dependency, so the subscription below
  // isn't renewed for it.
  const answerBack = useEffectEvent(() => {
    // A second press comes when the page is on its way out.
    if (!back.get() || !navigation.isFocused()) return;
    // The press is used up before it is answered, so that after "Keep editing" the next one counts
    // as new.
    setPressedBack(false);
    const { text, isSending } = shown.get();
    // "Hi" that isn't being sent opens the question; an empty text, or "Hi" on its way, leaves
    // directly.
    if (text.get() && !isSending.get()) setIsAsking(true);
    else leave();
  });

  useEffect(() => {
    // Pages further down the stack stay mounted, and must not answer a press meant for the one in
    // front.
    if (!isFocused) return undefined;
    // Clears a press left from before, ahead of listening.
    setPressedBack(false);
    return back.subscribe(() => answerBack());
  }, [isFocused, back, setPressedBack]);

  return (
    <ModalBox
      testID={testID}
      visible={isAsking}
      backdropColor={COLORS.BLACK_12}
      contentContainerStyle={styles.content}
    >
      <View accessible accessibilityRole="header">
        <TitleLarge testID={`${testID}-title`}>Discard message?</TitleLarge>
      </View>
      <BodyMedium testID={`${testID}-description`}>
        If you leave this page, the message you’ve composed will be discarded.
      </BodyMedium>
      <View style={styles.buttons}>
        <TextButton testID={`${testID}-discardButton`} onPress={leave}>
          Discard
        </TextButton>
        <TextButton testID={`${testID}-stayButton`} onPress={() => setIsAsking(false)}>
          Keep editing
        </TextButton>
      </View>
    </ModalBox>
  );
}

function TextButton(props: { testID: string; onPress: () => void; children: string }) {
  return <WrappingTextButton {...props} minWidth={0} buttonColor={COLORS.ZRV_ORANGE} />;
}

const styles = StyleSheet.create({
  content: { gap: 16 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', columnGap: 32, rowGap: 24, marginTop: 8 },
});

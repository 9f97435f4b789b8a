/*
 * Shows the progress ring around the user's own profile picture, at a percentage that the tester
 * types. The number lives in the state of the tool, which feeds both the input and the ring, so
 * the two cannot disagree.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { LabelSmall } from '#/design/typography';
import { AnswerTextInput } from '#/journeys/answers/AnswerTextInput';
import { ProgressCircle } from '#/journeys/progressRing/ProgressCircle';
import { ProfilePicture } from '#/profile/menu/ProfilePicture';
import { useUserProfile } from '#/user/useUserProfile';

import { InternalToolsSection } from '../InternalToolsSection';

export function ProgressCircleToolSection() {
  return (
    <InternalToolsSection sectionTitle="Progress Circle">
      <ProgressCircleTool />
    </InternalToolsSection>
  );
}

function ProgressCircleTool() {
  const [percentage, setPercentage] = useState(40);
  const { profilePictureSignedImageUrl } = useUserProfile();

  const change = (text: string) => {
    // Text that is no number gives NaN, which fails both comparisons, so the last good value
    // stays. With 40 shown, typing another 0 gives 400, which is refused, and the field stays at
    // 40.
    const typed = Number(text);
    if (typed >= 0 && typed <= 100) setPercentage(typed);
  };
  return (
    <View style={styles.tool}>
      <LabelSmall>Set Progress Percentage (0-100)</LabelSmall>
      <AnswerTextInput
        variant="numeric"
        testID="ProgressPercentage"
        accessibilityLabel="Set Progress Percentage"
        placeholder="Enter percentage"
        value={String(percentage)}
        onChangeText={change}
      />
      <View style={styles.ring}>
        <ProgressCircle percentage={percentage} animated={false} />
        <View style={styles.picture}>
          <ProfilePicture
            iconSize={24}
            useProfileIconDefault
            profilePictureSignedImageUrl={profilePictureSignedImageUrl}
          />
        </View>
      </View>
    </View>
  );
}

/**
 * `flex-start` shrinks the wrapper to the ring's width. The picture's layer fills that wrapper, so
 * without it the picture would be centred in the whole row and not in the ring.
 */
const styles = StyleSheet.create({
  tool: { gap: 8, marginVertical: 10 },
  ring: { alignSelf: 'flex-start' },
  picture: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});

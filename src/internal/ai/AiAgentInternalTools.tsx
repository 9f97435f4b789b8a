/*
 * Gives staff a page for trying the AI trigger button: with different agents and variables, with
 * its animation taken apart, mounted anew on demand, and placed among filler blocks for scrolling.
 * Each group is a component of its own inside a foldable section, and they share no state. Since a
 * closed section unmounts its content, the checkboxes and the reload count start over at the next
 * opening.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { AiAgentName, AiAgentVariables } from '#/ai/aiAgents';
import { AiAgentTriggerButton } from '#/ai/AiAgentTriggerButton';
import { AiAgentTriggerButtonInternalTool } from '#/ai/trigger/AiAgentTriggerButtonInternalTool';
import { AiAgentTriggerButtonUI } from '#/ai/trigger/AiAgentTriggerButtonUI';
import { BlurredRectangle } from '#/ai/trigger/BlurredRectangle';
import { ButtonLabel } from '#/ai/trigger/ButtonLabel';
import { PrimaryButton } from '#/design/buttons/PrimaryButton';
import { BodyLarge, BodyMedium, TitleMedium, TitleSmall } from '#/design/typography';
import { buildSettings } from '#/platform/buildSettings';

import { InternalPage } from '../InternalPage';
import { InternalToolsCheckbox } from '../InternalToolsCheckbox';
import { InternalToolsSection } from '../InternalToolsSection';

/** Route "AiAgentInternalTools". */
export function AiAgentInternalTools() {
  return (
    <InternalPage testID="AiAgentInternalTools" navBarTitle="AI Agent Internal Tools" disableTopPadding>
      <InternalToolsSection sectionTitle="AI Response Modal" defaultOpen>
        <AiResponseModalInternalTools />
      </InternalToolsSection>
      <InternalToolsSection sectionTitle="Button Animation">
        <ButtonAnimationInternalTools />
      </InternalToolsSection>
      <InternalToolsSection sectionTitle="AI Agent Trigger Button">
        <AiAgentTriggerButtonInternalTools />
      </InternalToolsSection>
      <InternalToolsSection sectionTitle="AI Agent Trigger Button (Scroll)">
        <AiAgentTriggerButtonScrollInternalTools />
      </InternalToolsSection>
    </InternalPage>
  );
}

/**
 * One trigger button to try. The caption also serves as the React key, so samples may share an
 * agent but not a caption.
 */
interface Sample {
  caption: string;
  agentName: AiAgentName;
  agentVariables?: AiAgentVariables;
}

function AiResponseModalInternalTools() {
  // Goes to the agent as a variable and is also shown above the button, so one can see which
  // article is meant. The base has to come without a trailing slash, or the path would begin with
  // two.
  const articleInFocusUrl = `${buildSettings.RN_WEB_SITE_URL}/reflexology/`;
  const samples: Sample[] = [
    { caption: 'Reported Symptoms', agentName: 'reported-symptoms' },
    { caption: 'Reported Medications', agentName: 'reported-medications' },
    {
      caption: 'Single Medication (Ibuprofen)',
      agentName: 'single-medication',
      agentVariables: { medicationInFocusKey: 'm-ibuprofen' },
    },
    {
      caption: 'Single Medication (no medication in focus, will result in error)',
      agentName: 'single-medication',
    },
    { caption: 'Article Content (Reflexology)', agentName: 'article-content', agentVariables: { articleInFocusUrl } },
    { caption: 'Article Content (no article in focus, will result in error)', agentName: 'article-content' },
  ];
  // The caption is taken off before the rest is spread, so `AiAgentTriggerButton` gets just the
  // agent's name and variables.
  return (
    <View style={styles.samples}>
      {samples.map(({ caption, ...agent }) => (
        <View key={caption} style={styles.samples}>
          <TitleSmall>{caption}</TitleSmall>
          {agent.agentVariables?.articleInFocusUrl && <BodyMedium>{articleInFocusUrl}</BodyMedium>}
          <AiAgentTriggerButton {...agent} />
        </View>
      ))}
    </View>
  );
}

/**
 * Shows the parts of the animation separately. The first two checkboxes mount the still background
 * and the plain label by themselves, while the third affects only the internal-tool button. One
 * flag drives the three animated buttons together, so their different positions can be compared in
 * the same run.
 */
function ButtonAnimationInternalTools() {
  const [showsStaticBackground, setShowsStaticBackground] = useState(false);
  const [showsPlainLabel, setShowsPlainLabel] = useState(false);
  const [showsAnimatedBackground, setShowsAnimatedBackground] = useState(false);
  // Flips at each press: the first sets it to true and the button then reads "Reset", the second
  // sets it back, so that a third can trigger the animation anew.
  const [isSweeping, setIsSweeping] = useState(false);
  return (
    <View style={styles.clipped}>
      <TitleMedium>Static Elements</TitleMedium>
      <InternalToolsCheckbox
        label="Show static blurred background"
        isChecked={showsStaticBackground}
        onPress={() => setShowsStaticBackground(!showsStaticBackground)}
      />
      <InternalToolsCheckbox
        label="Show plain label"
        isChecked={showsPlainLabel}
        onPress={() => setShowsPlainLabel(!showsPlainLabel)}
      />
      {showsStaticBackground && <BlurredRectangle />}
      {showsPlainLabel && <ButtonLabel label="Plain Label" variant="plain" />}

      <TitleMedium>Animation</TitleMedium>
      <InternalToolsCheckbox
        label="Show animated background"
        isChecked={showsAnimatedBackground}
        onPress={() => setShowsAnimatedBackground(!showsAnimatedBackground)}
      />
      <PrimaryButton testID="AnimateButton" style={styles.distance} onPress={() => setIsSweeping(!isSweeping)}>
        {isSweeping ? 'Reset' : 'Animate'}
      </PrimaryButton>
      <AiAgentTriggerButtonInternalTool
        label="Label"
        variant="secondary"
        triggerAnimation={isSweeping}
        showAnimatedRectangle={showsAnimatedBackground}
        style={styles.distance}
      />
      <AiAgentTriggerButtonUI
        label="Centered Button"
        triggerAnimation={isSweeping}
        style={[styles.distance, styles.centered]}
      />
      <AiAgentTriggerButtonUI label="Right-Aligned Button" triggerAnimation={isSweeping} style={styles.right} />
    </View>
  );
}

/**
 * Starts both buttons over by remounting them. The count is part of their keys, so the first press
 * turns `default0` into `default1` and `inverse0` into `inverse1`; React then drops the old
 * buttons with their state and mounts new ones.
 */
function AiAgentTriggerButtonInternalTools() {
  const [timesReloaded, setTimesReloaded] = useState(0);
  return (
    <View style={styles.clipped}>
      <PrimaryButton testID="ReloadAnimation" style={styles.distance} onPress={() => setTimesReloaded(timesReloaded + 1)}>
        Reload Animation
      </PrimaryButton>
      <AiAgentTriggerButton key={`default${timesReloaded}`} agentName="reported-symptoms" />
      <View style={styles.coloredBlock}>
        <AiAgentTriggerButton key={`inverse${timesReloaded}`} agentName="reported-symptoms" variant="primary-inverse" />
      </View>
    </View>
  );
}

/**
 * Puts one button after five mock blocks and another after six more, so that they come into view
 * at different scroll positions. Whether the first is already visible at the start depends on the
 * height of the screen.
 */
function AiAgentTriggerButtonScrollInternalTools() {
  return (
    <>
      <BodyLarge style={styles.distance}>
        The AI Agent Trigger Button should trigger its animation when it scrolls into view. Scroll down to see the button
        and trigger the animation.
      </BodyLarge>
      <MockElements from={1} to={5} />
      <AiAgentTriggerButton agentName="reported-symptoms" style={styles.distance} />
      <MockElements from={6} to={11} />
      <AiAgentTriggerButton agentName="reported-symptoms" />
    </>
  );
}

/**
 * Both ends are included: from 6 to 11 gives a length of 11 - 6 + 1 = 6 and the numbers 6 + 0 up
 * to 6 + 5. With `to` below `from` nothing is drawn. The index will do as the key, because the
 * blocks hold no state and don't change places.
 */
function MockElements({ from, to }: { from: number; to: number }) {
  return Array.from({ length: to - from + 1 }, (_, index) => (
    <View key={index} style={styles.mockElement}>
      <BodyLarge>{`Mock Element ${from + index}`}</BodyLarge>
    </View>
  ));
}

const styles = StyleSheet.create({
  samples: { gap: 8 },
  // The moving strip is wider than the page.
  clipped: { marginVertical: 10, overflow: 'hidden' },
  distance: { marginBottom: 16 },
  centered: { alignSelf: 'center' },
  right: { alignSelf: 'flex-end' },
  coloredBlock: { marginTop: 16, padding: 16, backgroundColor: '#E6D6D7' },
  mockElement: { marginBottom: 16, padding: 16, borderRadius: 8, backgroundColor: '#F5F5F5' },
});

/*
 * Puts the sample sections one under another on a staff page, above a fixed footer whose first
 * button raises an error. The page owns the error text: the button sets it, and the footer gets
 * both the text and its setter. The samples take no props from here.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { FixedFooter } from '#/design/page/FixedFooter';
import { SPACING } from '#/design/tokens/spacing';

import { InternalPage } from './InternalPage';
import { InternalTools } from './internalTools';
import { AdSamples } from './uiSamples/AdSamples';
import { ButtonSamples } from './uiSamples/ButtonSamples';
import { ContentSamples } from './uiSamples/ContentSamples';
import { DesignReferences } from './uiSamples/DesignReferences';
import { FormSamples } from './uiSamples/FormSamples';
import { IconSamples } from './uiSamples/IconSamples';
import { OverlaySamples } from './uiSamples/OverlaySamples';
import { ScreenSamples } from './uiSamples/ScreenSamples';
import { StateSamples } from './uiSamples/StateSamples';
import { TextSamples } from './uiSamples/TextSamples';

/** Route "UiComponentsInternalTools": every component of the design system in its states, for review by eye. */
export function UiComponentsInternalTools() {
  // Null means no error. Pressing again while the text is still set stores an equal string, which
  // React treats as no change.
  const [error, setError] = useState<string | null>(null);
  // `InternalPage` wraps only its children in `InternalTools`. The footer is handed over as a prop
  // beside them, so it needs a wrapper of its own; without it, people who find the page empty
  // would still get the footer.
  return (
    <InternalPage
      testID="UiComponentsInternalTools"
      navBarTitle="UI Components Internal Tools"
      disableTopPadding
      disableFooterPadding
      footerComponent={
        <InternalTools>
          <FixedFooter
            showFixedFooterShadow
            containerStyle={styles.footer}
            primaryButtonProps={{ buttonText: 'Show an error', onPress: () => setError('Please check the form.') }}
            secondaryButtonProps={{ buttonText: 'A second button, as text', styleVariant: 'text' }}
            errorProps={{ error, setError, duration: 3000 }}
          />
        </InternalTools>
      }
    >
      <DesignReferences />
      <TextSamples />
      <ButtonSamples />
      <FormSamples />
      <StateSamples />
      <OverlaySamples />
      <ScreenSamples />
      <ContentSamples />
      <AdSamples />
      <IconSamples />
    </InternalPage>
  );
}

const styles = StyleSheet.create({ footer: { paddingHorizontal: SPACING.STANDARD_PAGE_HORIZONTAL_PADDING } });

import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { BoxContainer } from '#/design/BoxContainer';
import { CardNextButton } from '#/design/buttons/CardNextButton';
import { EmailIcon } from '#/design/icons/EmailIcon';
import { PhoneIcon } from '#/design/icons/PhoneIcon';
import { StandardPage } from '#/design/page/StandardPage';
import { processText } from '#/design/textUtilities';
import { COLORS } from '#/design/tokens/colors';
import { SPACING } from '#/design/tokens/spacing';
import { BodyLarge, DeprecatedH2, DeprecatedH3, DeprecatedLi, LegacyLargeTitle, TitleMedium } from '#/design/typography';
import { openEmail } from '#/navigation/email';
import { openURL } from '#/navigation/openURL';

import type { TrialContact } from '../clinicalTrial';
import { clinicalTrialsService } from '../clinicalTrialsService';
import { useTrialSection } from './sections';
import { TrialMissing } from './TrialMissing';

/** What a trial is about, who pays for it, who leads it, and whom to ask. */
export function ClinicalTrialsAbout() {
  const { item, openNextSection } = useTrialSection({ defaultKey: 'about' });
  if (!item) return <TrialMissing testID="ClinicalTrialsAbout" />;
  const { detailedDescription, leadSponsors, contacts, clinicalInvestigator, trialId } = item;

  return (
    <StandardPage testID="ClinicalTrialsAbout" standardBackBehavior disableTopPadding>
      <LegacyLargeTitle role="heading">About</LegacyLargeTitle>
      {detailedDescription ? <DeprecatedH3>{processText(detailedDescription)}</DeprecatedH3> : null}
      {leadSponsors ? (
        <Part title="Lead sponsor">
          {leadSponsors.map((sponsor, index) => (
            <DeprecatedH3 key={index}>{sponsor}</DeprecatedH3>
          ))}
        </Part>
      ) : null}
      {contacts ? (
        <Part title="Contacts">
          {contacts.map((contact, index) => (
            <Contact key={index} contact={contact} trialId={trialId} />
          ))}
        </Part>
      ) : null}
      {clinicalInvestigator ? (
        <Part title="Clinical Investigators">
          {clinicalInvestigator.map((investigator, index) => (
            <DeprecatedLi key={index}>{investigator}</DeprecatedLi>
          ))}
        </Part>
      ) : null}
      <CardNextButton onPress={openNextSection} style={styles.next} testID="ClinicalTrialsNextSection">
        Locations
      </CardNextButton>
    </StandardPage>
  );
}

function Part({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.part}>
      <DeprecatedH2 role="heading" style={styles.heading}>
        {title}
      </DeprecatedH2>
      {children}
    </View>
  );
}

function Contact({ contact: { name, phoneNumber, email }, trialId }: { contact: TrialContact; trialId?: string }) {
  function call(number: string) {
    logEvent('user-TrialAboutCall', { trialId });
    openURL(`tel:${number}`).catch(trackError);
  }

  function write(address: string) {
    logEvent('user-TrialAboutEmail', { trialId });
    const opening = trialId
      ? clinicalTrialsService.openEmailForClinicalTrial(address, trialId)
      : openEmail({ toEmail: address });
    opening.catch(trackError);
  }

  return (
    <BoxContainer.box>
      <TitleMedium>{name}</TitleMedium>
      {phoneNumber ? (
        <ContactRow icon={<PhoneIcon size={24} />} onPress={() => call(phoneNumber)} testID="TrialContactPhone">
          {phoneNumber}
        </ContactRow>
      ) : null}
      {email ? (
        <ContactRow icon={<EmailIcon size={24} />} onPress={() => write(email)} testID="TrialContactEmail">
          {email}
        </ContactRow>
      ) : null}
    </BoxContainer.box>
  );
}

function ContactRow({ icon, children, ...touchable }: { icon: ReactNode; children: string; onPress: () => void; testID: string }) {
  return (
    <TouchableOpacity accessibilityRole="link" style={styles.row} {...touchable}>
      {icon}
      <BodyLarge numberOfLines={1} style={styles.rowText}>
        {children}
      </BodyLarge>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  part: { marginTop: SPACING.BASE },
  heading: { marginBottom: SPACING.TINY, borderBottomWidth: 1, borderBottomColor: COLORS.BRAND },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACING.TINY, minHeight: 48 },
  rowText: { flexShrink: 1 },
  next: { marginTop: SPACING.BASE },
});

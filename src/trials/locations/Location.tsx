/*
 * Draws one trial site as a card with its address, a link to directions and the ways to reach its
 * contact. Location decides from the data which parts appear: no position means no directions, no
 * contact means no contact row. Calls and mails are logged first and then handed to the platform
 * or the trials service, and failures go to error tracking without a message on the card.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { trackError } from '#/analytics/errors';
import { logEvent } from '#/analytics/events';
import { BoxContainer } from '#/design/BoxContainer';
import { ButtonLink } from '#/design/buttons/ButtonLink';
import { EmailIcon } from '#/design/icons/EmailIcon';
import { PhoneIcon } from '#/design/icons/PhoneIcon';
import { COLORS } from '#/design/tokens/colors';
import { RADIUS, SPACING } from '#/design/tokens/spacing';
import { BodyMedium, BodySmall, TitleMedium } from '#/design/typography';
import { openURL } from '#/navigation/openURL';

import type { ClinicalTrialSite, TrialContact } from '../clinicalTrial';
import { clinicalTrialsService } from '../clinicalTrialsService';
import { openDirections } from './openDirections';
import { positionOf } from './sitePosition';

interface Props {
  site: ClinicalTrialSite;
  /**
   * The trial that the card is shown for; it takes precedence over the id that the site itself may
   * carry.
   */
  trialId?: string;
}

/** A site as a card: where it is, how to get there, and whom to call. */
export function Location({ site, trialId }: Props) {
  const { name, contact } = site;
  const position = positionOf(site);
  return (
    <BoxContainer.box style={styles.card}>
      <TitleMedium>{name}</TitleMedium>
      <BodyMedium>{addressOf(site)}</BodyMedium>
      {position ? (
        <ButtonLink
          title="Open in maps"
          testID="TrialLocationDirections"
          onPress={() => void openDirections(position.latitude, position.longitude)}
          style={styles.link}
        />
      ) : null}
      {contact ? <Contact contact={contact} cardTrialId={trialId} siteTrialId={site.trialId} /> : null}
    </BoxContainer.box>
  );
}

/**
 * Missing parts become empty strings so that the word undefined isn't printed; the commas stay. A
 * distance of 12 with Boston, MA, 02115 and United States gives three lines: 12 miles away, then
 * Boston, MA, 02115, then United States.
 */
function addressOf({ distance, city = '', state = '', zipCode = '', country = '' }: ClinicalTrialSite): string {
  // Compared with undefined rather than tested for truth, so that a distance of 0 still gets its
  // line.
  const away = distance === undefined ? '' : `${distance} miles away\n`;
  return `${away}${city}, ${state}, ${zipCode}\n${country}`;
}

interface ContactProps {
  contact: TrialContact;
  cardTrialId?: string;
  siteTrialId?: string;
}

function Contact({ contact: { name, phoneNumber, email }, cardTrialId, siteTrialId }: ContactProps) {
  // Used for mails, which are opened for a particular trial: the card's id if there is one,
  // otherwise the site's.
  const trialId = cardTrialId ?? siteTrialId;

  function call() {
    logEvent('user-TrialLocationsCall', { trialId: cardTrialId });
    openURL(`tel:${phoneNumber}`).catch(trackError);
  }

  function write() {
    // Comes before the event, so that a mail is logged only when there is both an address and a
    // trial to open it for.
    if (!email || !trialId) return;
    logEvent('user-TrialLocationsEmail', { trialId });
    clinicalTrialsService.openEmailForClinicalTrial(email, trialId).catch(trackError);
  }

  // Each button depends on its own detail, so a contact may have both, one or neither. The icons
  // carry no text, which is why the labels name the contact, or the site if the name is missing.
  return (
    <View style={styles.contact}>
      {phoneNumber ? (
        <TouchableOpacity accessibilityRole="link" accessibilityLabel={`Call ${name ?? 'the site'}`} testID="TrialLocationPhone" onPress={call} style={styles.button}>
          <PhoneIcon size={24} />
        </TouchableOpacity>
      ) : null}
      {email ? (
        <TouchableOpacity accessibilityRole="link" accessibilityLabel={`Write to ${name ?? 'the site'}`} testID="TrialLocationEmail" onPress={write} style={styles.button}>
          <EmailIcon size={24} />
        </TouchableOpacity>
      ) : null}
      <View style={styles.contactText}>
        <BodySmall>Contact</BodySmall>
        <BodyMedium emphasis="high">{name}</BodyMedium>
      </View>
    </View>
  );
}

/**
 * The 24 wide icon sits in a 48 wide button, which leaves 12 free on either side. The row's margin
 * of -12 brings the first icon in line with the text above, and the 12 on contactText cancels it
 * when there are no buttons.
 */
const styles = StyleSheet.create({
  card: { marginVertical: SPACING.TINY, borderRadius: RADIUS.STANDARD, backgroundColor: COLORS.WHITE },
  link: { marginTop: SPACING.TINY },
  contact: { flexDirection: 'row', alignItems: 'center', marginTop: SPACING.TINY, marginLeft: -12 },
  button: { alignItems: 'center', justifyContent: 'center', width: 48, height: 48 },
  contactText: { flexShrink: 1, marginLeft: 12 },
});

/*
 * Two sections that fire test tracking tags by rendering them, and list in plain text what was
 * fired. Both build the pixel's query with testPixelQuery and differ in the device placeholder
 * they put into it. The ZRV section renders one tag for each of two campaign names and adds a
 * button to a web page for pixel tests. The other renders a single impression tag that is asked to
 * include a ZRV tag too.
 */
import { useNavigation } from '@react-navigation/native';

import { ImpressionTrackingTag, ZrvTrackingTag } from '#/content/ads/trackingTags';
import { buildSettings } from '#/platform/buildSettings';

import { ButtonWithDescription } from '../ButtonWithDescription';
import { InternalToolsSection } from '../InternalToolsSection';
import { PlainText } from '../PlainText';

/**
 * Used both in the PID parameter and in the text of the Crossix line, so that the section shows
 * the placement that the tag carries.
 */
const PLACEMENT_ID = 'test-placement';

/** In the measurement firm's format. Placeholders stay as they are: whoever fires the tag fills them in. */
const testPixelQuery = (deviceId: string) =>
  `p=test-partner&CID=test-campaign&Site=zorvane&PID=${PLACEMENT_ID}&CreativeID=test-creative&Tagtype=impression` +
  `&DeviceID=${deviceId}&Key7=&Key8=&Key9=&Key10=`;

/** The tags fire each time the section is opened. */
export function ZrvTrackingTagTools() {
  const { navigate } = useNavigation();
  // The slash before the path is added here, so the setting has to come without one at its end.
  const uri = `${buildSettings.RN_WEB_SITE_URL}/pixel-testing/`;
  return (
    <InternalToolsSection sectionTitle="Tracking tags (ZRV)">
      <PlainText>Opening this section triggered the following tags:</PlainText>
      {['test1', 'test2'].map((name) => (
        <PlainText key={name}>{`ZRV tag: ${name}`}</PlainText>
      ))}
      {['test1', 'test2'].map((name) => (
        <ZrvTrackingTag key={name} zrvCampaignName={name} thirdPartyQueryParams={testPixelQuery('[deviceId]')} />
      ))}
      <ButtonWithDescription
        buttonText="test pixel on corporate web"
        description="Used to test a pixel in a GenericWebView"
        onPress={() => navigate('GenericWebView', { uri })}
      />
    </InternalToolsSection>
  );
}

/**
 * The campaign name in the visible text is written out by hand and has to be changed together with
 * adCampaignName below it.
 */
export function TrackingTagTools() {
  return (
    <InternalToolsSection sectionTitle="Tracking tags (Non ZRV)">
      <PlainText>Opening this section triggered the following tags:</PlainText>
      <PlainText>{`Crossix impression tag: ${PLACEMENT_ID}`}</PlainText>
      <PlainText>ZRV tag: testCampaign1</PlainText>
      <ImpressionTrackingTag
        includeZrvTag
        postTagBody={{
          tagUrl: `${buildSettings.RN_TEST_PIXEL_URL}?${testPixelQuery('[adIdValueForUrls]')}`,
          adCampaignName: 'testCampaign1',
          internalTagName: 'internalToolsPage',
        }}
      />
    </InternalToolsSection>
  );
}

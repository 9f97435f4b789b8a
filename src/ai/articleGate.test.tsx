import { screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { setLocalFlags } from '#/platform/flags/local';
import { backend, openScreen, signIn } from '#/app/testScreens';

import { aiAgentsService } from './aiAgentsService';
import { isArticleContentAiAgentAllowedWithScrapeCheck, useShouldShowArticleContentAgent } from './useShouldShowArticleContentAgent';

test.each<[address: string, whitelistUrls: string[], blacklistUrls: string[], isAllowed: boolean, isRead: boolean]>([
  ['https://a.example/News', ['News'], ['^https:'], true, false],
  ['https://a.example/news', ['News'], ['^https:'], false, false],
  ['http://a.example/news', ['News'], ['^https:'], true, true],
  ['[abc/page', ['[abc'], [], true, false],
  ['https://a.example/[abc', ['[abc'], ['a.example'], false, false],
])('%s with %j and without %j', async (address, whitelistUrls, blacklistUrls, isAllowed, isRead) => {
  const read = jest.spyOn(aiAgentsService, 'canScrapeUrl').mockResolvedValue({ scrapeSuccessful: true });
  const controls = { whitelistUrls, blacklistUrls };
  expect(await isArticleContentAiAgentAllowedWithScrapeCheck(address, controls, true)).toBe(isAllowed);
  expect(read).toHaveBeenCalledTimes(isRead ? 1 : 0);
  expect(await isArticleContentAiAgentAllowedWithScrapeCheck(address, controls, false)).toBe(isAllowed && !isRead);
  read.mockRestore();
});

/** What the lists and the backend say of each article of the sample paper, opened and then gone on to. */
function Offers() {
  const read = useShouldShowArticleContentAgent;
  const at = (slug: string) => `${backend.origin}/site/news/${slug}`;
  const offers = {
    allowed: read(at('why-trials-take-years'), at('')).data,
    denied: read(at('vaccines-during-treatment'), at('vaccines-during-treatment')).data,
    unreadable: read(at('what-a-tumor-board-does'), at('what-a-tumor-board-does')).data,
    readable: read(at('going-back-to-work'), at('going-back-to-work')).data,
    goneOnTo: read(at('going-back-to-work'), at('')).data,
  };
  return <Text>{JSON.stringify(offers)}</Text>;
}

test('offered for what the lists and the backend allow', async () => {
  await signIn();
  setLocalFlags(backend.switches.flags);
  openScreen({ GenericWebView: Offers });
  await screen.findByText('{"allowed":true,"denied":false,"unreadable":false,"readable":true,"goneOnTo":false}');
});

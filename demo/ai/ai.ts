import type { Api, SignedInCall } from '../api';
import { perAccount } from '../auth/accounts';
import type { Backend } from '../backend';
import { newsArticles } from '../content/newsData';
import { boolean, idFrom, read } from '../input';
import { notFound, Refusal } from '../refusal';
import { helpMeAsk, singleAgents } from './agentsData';
import { answer, draft, type Focus } from './answers';

/** Of three articles the assistant is always offered, never offered, and not able to read the page. */
const allowedArticle = 'why-trials-take-years';
const deniedArticle = 'vaccines-during-treatment';
const unreadableArticle = 'what-a-tumor-board-does';

const slowestAgent = 'multiple-treatment-sets';

/** What each person thinks of the answers that they were given. */
const opinionsOf = perAccount(() => new Map<number, boolean | null>());
let lastId = 0;

export function aiRoutes(api: Api, backend: Backend): void {
  api.get('/ai-agents/properties', ({ account }) => singleAgents(account));

  api.get('/ai-agents/:agentName/properties', ({ account, params }) => {
    const { [params.agentName ?? '']: properties } = singleAgents(account);
    if (!properties) throw notFound('assistant');
    return properties;
  });

  api.get('/ai-agents/multi-agent/:agentName/properties', ({ account, params }) => {
    if (params.agentName !== 'help-me-ask') throw notFound('assistant');
    return helpMeAsk(account);
  });

  api.get('/ai-agents/:agentName/response', async (call) => {
    const { agentName = '' } = call.params;
    const response = answer(agentName, call, focusOf(call));
    if (!response) throw notFound('assistant');
    await takeTime(agentName === slowestAgent ? 15_000 : 3000);
    return written(call, response);
  });

  api.get('/ai-agents/help-me-ask/:agentName/response', async (call) => {
    const { originalAiResponse } = call.query;
    if (!originalAiResponse) throw new Refusal(400, 'There is no answer to go on from.');
    const response = draft(call.params.agentName ?? '', originalAiResponse);
    if (!response) throw notFound('assistant');
    await takeTime(3000);
    return written(call, response);
  });

  api.post('/ai-agents/:agentName/response/:id/feedback', (call) => {
    setOpinion(call, read(call.body, { isUpvote: boolean }).isUpvote);
  });
  api.delete('/ai-agents/:agentName/response/:id/feedback', (call) => setOpinion(call, null));

  api.get('/ai-agents/article-content/controls', () => ({
    whitelistUrls: [`/site/news/${allowedArticle}$`],
    blacklistUrls: [`/site/news/${deniedArticle}$`, '/site/(termsofservice|privacy|health)/?$'],
  }));

  api.get('/ai-agents/article-content/can-scrape', ({ query }) => ({
    scrapeSuccessful: newsArticles.some(({ slug }) => slug !== unreadableArticle && query.url?.endsWith(`/site/news/${slug}`)),
  }));

  /** Writing takes its time, as it does anywhere. */
  async function takeTime(milliseconds: number): Promise<void> {
    if (!backend.isForTests) await new Promise((resolve) => setTimeout(resolve, milliseconds));
  }
}

function written({ account }: SignedInCall, response: unknown) {
  lastId += 1;
  opinionsOf(account).set(lastId, null);
  return { response, responseId: lastId, isUpvoted: null };
}

function setOpinion({ account, params }: SignedInCall, isUpvoted: boolean | null): void {
  const id = idFrom(params.id);
  if (!opinionsOf(account).has(id)) throw notFound('answer');
  opinionsOf(account).set(id, isUpvoted);
}

/** A list comes as one text when it has one entry. */
function focusOf({ query }: SignedInCall): Focus {
  return {
    medicationKey: query.medicationInFocusKey,
    articleAddress: query.articleInFocusUrl,
    treatmentSetIds: [query['treatmentSetsInFocusIds[]'] ?? []].flat(),
  };
}

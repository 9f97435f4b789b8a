/*
 * Registers the routes for a person's messages, the events the app reports, the Home sheet and the
 * sponsor's content. Handlers check the input, then leave wording and choices to the functions in
 * messagesData, passing the account and often the request's origin. The list, count and read
 * routes work on the same messages through messagesOf, while reported events go to account.events.
 */
import type { Api } from '../api';
import { perAccount } from '../auth/accounts';
import type { Backend } from '../backend';
import { boolean, optional, read, record, text } from '../input';
import { noteCampaignAnswer } from '../internal/campaigns';
import { notFound } from '../refusal';
import { adFor, campaignUnit, homeModal, sampleMessages, type Message } from './messagesData';

const transparentPixel = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');

/** Messages to the person, what the app reports back, ads and their tags, and the sheets that pages open with. */
export function messageRoutes(api: Api, { sessions }: Backend): void {
  // The read route changes a message in place, so the list and the count show it only while
  // messagesOf hands out the same objects for an account on every call.
  const messagesOf = perAccount<Message[]>(sampleMessages);

  api.get('/messages/list', ({ account }) => messagesOf(account));
  api.get('/messages/list/count', ({ account }) => ({
    messageCount: messagesOf(account).filter(({ status }) => status === 'UNREAD').length,
  }));
  api.post('/messages/:id/read', ({ account, params }) => {
    // Ids are numbers but path parameters are text: message 4 is found by "4", not by "04".
    const message = messagesOf(account).find(({ id }) => String(id) === params.id);
    if (!message) throw notFound('message');
    message.status = 'READ';
  });

  api.get('/users/iterableJWT', ({ account }) => sessions.messagingToken(account));

  api.post('/actionable-events', ({ account, body }) => {
    // An event without data is kept with an empty record, so code that later looks up
    // eventData.message needs no check for a missing record.
    const { eventName, eventData = {} } = read(body, {
      eventName: text,
      eventData: optional(record),
      skipQueue: optional(boolean),
    });
    account.events.push({ eventName, eventData });
    noteCampaignAnswer(account, eventName, eventData);
  });
  api.post('/actionable-event/pageVisit', ({ body }) => void read(body, { controllerName: text, pageName: text }));

  api.get('/modals/modal/:pageKey', ({ account, params, query }) =>
    params.pageKey === 'Home' ? homeModal(account, Number(query.relaunchCount ?? 0)) : undefined,
  );

  api.get('/ads', ({ account, query, origin }) => adFor(account, query.adLocation, origin));
  api.post('/ads/tag', ({ body }) => void read(body, { tagUrl: text, adCampaignName: text }));
  api.get('/campaigns/campaignUnit/:page', ({ params, origin }) => campaignUnit(params.page, origin));
  api.open.get('/tracking/pixel.gif', (_call, _request, reply) => {
    void reply.type('image/gif');
    return transparentPixel;
  });
}

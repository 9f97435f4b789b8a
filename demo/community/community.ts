/*
 * Registers the community's routes on the given `api` and turns stored posts and comments into the
 * shapes the app receives. A handler takes ids from the address, resolves a feed through `feedOf`
 * where it needs one, and leaves finding, paging and writing to the `community` store. On the way
 * out, `activityFor` and `commentFor` add what depends on the reader, such as their own likes.
 * Edits work differently: they fetch the stored object, check its owner and then assign to its
 * `text`.
 */
import type { Api } from '../api';
import type { Account } from '../auth/accounts';
import type { Backend } from '../backend';
import { oneOf, read, text } from '../input';
import { notFound } from '../refusal';
import { assertOwn, authorOf, type CommunityStore } from './CommunityStore';
import { feedFor, feeds, feedsByCategory } from './feedsData';
import { communityFlags, flagsOf } from './flags';

type Post = ReturnType<CommunityStore['find']>;
/**
 * `ownLikes` and `timeText` ask for this type but are handed posts too, so a post has to keep the
 * `likes` and `time` that a comment has.
 */
type Comment = ReturnType<CommunityStore['findComment']>;

const root = '/stream-activity-feeds';
const messageOf = (body: unknown) => read(body, { message: text }).message;

export function communityRoutes(api: Api, { community }: Backend): void {
  api.get('/resource/stream-chat/community-actionable-events', ({ account }) => flagsOf(account));
  api.post('/resource/stream-chat/set-community-actionable-event', ({ account, body }) => {
    // `oneOf` limits the name to the known flags. The change is kept nowhere else, so this relies
    // on `flagsOf` returning the same object for an account on each call.
    flagsOf(account)[read(body, { eventName: oneOf(...communityFlags) }).eventName] = true;
  });

  // No feed may have the id `followed`, because its address would be this one.
  api.get(`${root}/feeds/followed`, ({ profile, origin }) => feedsByCategory(profile.disease, origin));
  api.get(`${root}/feeds/:feedId`, ({ params, profile, origin }) => feedFor(feedOf(params.feedId), profile.disease, origin));

  api.get(`${root}/feeds/:feedId/activities`, ({ params, query, account, origin }) => {
    const { results, next } = community.page(feedOf(params.feedId).feed_id, query);
    return { results: results.map((post) => activityFor(post, account, origin)), next };
  });
  api.post(`${root}/feeds/:feedId/activities`, ({ params, body, account }) =>
    community.write(feedOf(params.feedId).feed_id, account, messageOf(body)).id,
  );
  api.get(`${root}/feeds/:feedId/activity/:id`, ({ params: { id = '' }, account, origin }) =>
    activityFor(community.find(id), account, origin),
  );
  api.delete(`${root}/feeds/:feedId/activities/:id`, ({ params: { id = '' }, account }) => community.delete(id, account));
  api.patch(`${root}/collections/:id`, ({ params: { id = '' }, body, account }) => {
    // The app sends the id that `activityFor` gave the text, not that of the post:
    // `text-of-silver-hair` becomes `silver-hair`.
    const post = community.find(id.replace(itemPrefix, ''));
    // Has to come before the assignment, which changes the post at once.
    assertOwn(post, account);
    post.text = messageOf(body);
  });

  api.get(`${root}/activities/:id/like`, ({ params: { id = '' } }) => community.find(id).likes.map((like) => ({ id: like.id })));
  api.post(`${root}/activities/:id/like`, ({ params: { id = '' }, account }) => community.like(community.find(id), account));
  // Takes the id of the like itself, which the app gets from `ownReactions.like` or
  // `ownLikeReactionId`.
  api.delete(`${root}/reactions/:id`, ({ params: { id = '' }, account }) => community.removeReaction(id, account));

  api.get(`${root}/activities/:id/reactions`, ({ params: { id = '' }, query, account }) => {
    const { results, next } = community.commentsPage(id, query);
    // Counts the whole list, not the page: a post with 200 comments reports 200 however few
    // `results` holds.
    const totalResults = community.find(id).comments.length;
    return { data: { results: results.map((comment) => commentFor(comment, account)), totalResults, next } };
  });
  api.post(`${root}/activities/:id/replies`, ({ params: { id = '' }, body, account }) =>
    commentFor(community.comment(id, account, messageOf(body)), account),
  );
  api.patch(`${root}/replies/:id`, ({ params: { id = '' }, body, account }) => {
    const comment = community.findComment(id);
    assertOwn(comment, account);
    comment.text = messageOf(body);
  });
  api.post(`${root}/replies/:id/like`, ({ params: { id = '' }, account }) => community.like(community.findComment(id), account));
  api.post(`${root}/replies/:id/vote`, ({ params: { id = '' }, body }) => {
    community.findComment(id);
    read(body, { voteType: text });
  });
  api.get(`${root}/replies/:id/prefilled-response`, ({ params: { id = '' }, query }) => {
    const name = authorOf(community.findComment(id).by).name ?? 'you';
    // Any other `prefillType`, or none, gets the question.
    return query.prefillType === 'thanks' ? `Thank you, ${name}. That helps me a lot.` : `${name}, could you tell me more?`;
  });
}

const itemPrefix = 'text-of-';

function feedOf(id: string | undefined) {
  const feed = feeds.find(({ feed_id }) => feed_id === id);
  if (!feed) throw notFound('feed');
  return feed;
}

function activityFor(post: Post, reader: Account, origin: string) {
  const { id, by, text, likes, comments, preview } = post;
  return {
    id,
    actor: authorOf(by),
    time: timeText(post),
    collectionItem: { collectionItemId: `${itemPrefix}${id}`, text },
    attachments: preview && [
      {
        url: `${origin}/${preview.page}`,
        title: preview.title,
        description: preview.description,
        images: [{ image: `${origin}/media/${preview.picture}` }],
      },
    ],
    reactionCounts: { like: likes.length, comment: comments.length },
    ownReactions: { like: ownLikes(post, reader) },
  };
}

function commentFor(comment: Comment, reader: Account) {
  // Takes the id out of the author, so that `user` holds the remaining fields and the id goes out
  // as `userId`.
  const { id: userId, ...user } = authorOf(comment.by);
  return {
    id: comment.id,
    userId,
    user,
    createdAt: timeText(comment),
    data: { text: comment.text },
    childrenCounts: { like: comment.likes.length },
    ownLikeReactionId: ownLikes(comment, reader)[0]?.id,
  };
}

/**
 * Compares account objects, not ids, so a like must hold the very object that the request's
 * `account` is. A copy would make the reader's own likes disappear.
 */
const ownLikes = ({ likes }: Comment, reader: Account) => likes.filter(({ by }) => by === reader).map(({ id }) => ({ id }));

/** Always UTC; as with the real service, only some say so. */
function timeText({ time }: Comment): string {
  const text = new Date(time).toISOString();
  // The second decides, so one post keeps the same form on every request: 1000 ms gives
  // `1970-01-01T00:00:01.000Z`, while 2000 ms gives `1970-01-01T00:00:02.000`.
  return Math.floor(time / 1000) % 2 ? text : text.replace('Z', '');
}

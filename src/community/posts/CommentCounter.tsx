import { BodyMedium } from '#/design/typography';

/** Where a post is shown: in the list of its feed, or on its own page. */
export type ActivitySource = 'activityList' | 'reactionList';

export function CommentCounter({ source, commentCount = 0 }: { source: ActivitySource; commentCount?: number }) {
  const words = commentCount === 1 ? 'comment' : 'comments';
  if (commentCount > 0) return <BodyMedium>{`${commentCount} ${words}`}</BodyMedium>;
  return source === 'activityList' ? <BodyMedium>Be the first to comment</BodyMedium> : null;
}

/*
 * Keeps the community's posts, comments and likes in memory and hands them out in pages. The posts
 * are built from the samples on first use and again after a reset. Posts and comments are kept
 * newest first: new ones go to the front, and paging relies on that order. An author is either an
 * account or, for sample members without one, a plain name; whoever wants to delete something must
 * be the very account that wrote it.
 */
import type { Account, Accounts } from '../auth/accounts';
import { notFound, Refusal } from '../refusal';
import { manyPosts, members, samplePosts, type SamplePost } from './postsData';

interface Author {
  id: string;
  name?: string;
  profilePictureUrl?: string;
}

/**
 * A string stands for a sample member who has no account.
 */
interface Reaction {
  id: string;
  by: Account | string;
}

interface Comment extends Reaction {
  text: string;
  time: number;
  likes: Reaction[];
}

interface Post extends Comment {
  feedId: string;
  comments: Comment[];
  preview?: SamplePost['preview'];
}

const pageSize = 10;
/**
 * One less than this number of posts is generated and joined to the written samples.
 */
const postsOfTheLongFeed = 1000;

/** One for all people: what one of them writes, the others read. */
export class CommunityStore {
  /**
   * Undefined until somebody asks; read it through all(), which fills it.
   */
  private posts?: Post[];
  /**
   * A reset does not set this back, so ids that were given out before it are not used again for
   * something else.
   */
  private lastNumber = 0;

  constructor(private readonly accounts: Accounts) {}

  reset(): void {
    // The next access builds the samples anew, with times counted back from that moment.
    this.posts = undefined;
  }

  /** Newest first. */
  page(feedId: string, { id_lt, limit }: Record<string, string | undefined>) {
    return pageOf(this.all().filter((post) => post.feedId === feedId), id_lt, limit);
  }

  /** Newest first too, so that people see what they have just written. */
  commentsPage(postId: string, { id_gt, limit }: Record<string, string | undefined>) {
    // The cursor has another name here but works as it does for posts: it is the time of the last
    // comment shown, and older ones follow.
    return pageOf(this.find(postId).comments, id_gt, limit);
  }

  find(id: string): Post {
    const post = this.all().find((one) => one.id === id);
    if (!post) throw notFound('post');
    return post;
  }

  findComment(id: string): Comment {
    const comment = this.all().flatMap(({ comments }) => comments).find((one) => one.id === id);
    if (!comment) throw notFound('comment');
    return comment;
  }

  write(feedId: string, by: Account, text: string): Post {
    const post: Post = { ...this.entry(by, text), feedId, comments: [] };
    // Added at the front, because pages are cut from the list as it stands and nothing sorts it
    // again.
    this.all().unshift(post);
    return post;
  }

  comment(postId: string, by: Account, text: string): Comment {
    const comment = this.entry(by, text);
    this.find(postId).comments.unshift(comment);
    return comment;
  }

  delete(postId: string, by: Account): void {
    const post = this.find(postId);
    // Checked before the list is replaced, so a refusal leaves the post where it was.
    assertOwn(post, by);
    this.posts = this.all().filter((one) => one !== post);
  }

  /** A second like of the same person is the first one. */
  like({ likes }: Comment, by: Account): void {
    if (!likes.some((like) => like.by === by)) likes.push({ id: this.nextId('like'), by });
  }

  /** Takes back a like, or deletes a comment. */
  removeReaction(id: string, by: Account): void {
    // These are the stored arrays themselves, not copies, so the splice below takes effect in the
    // posts. The posts are not among them: the id of a post ends in "not found".
    const lists: Reaction[][] = this.all().flatMap(({ likes, comments }) => [likes, comments, ...comments.map((comment) => comment.likes)]);
    for (const list of lists) {
      const index = list.findIndex((one) => one.id === id);
      const [reaction] = list.slice(index, index + 1);
      if (index < 0 || !reaction) continue;
      assertOwn(reaction, by);
      list.splice(index, 1);
      return;
    }
    throw notFound('reaction');
  }

  /** The newest comment of somebody else on what the person has written. */
  latestAnswerTo(account: Account): { post: Post; answer: Comment } | undefined {
    const answers = this.all()
      .filter(({ by }) => by === account)
      .flatMap((post) => post.comments.filter(({ by }) => by !== account).map((answer) => ({ post, answer })));
    // flatMap has made a new array, so sorting does not disturb the stored order. Without an
    // answer the first element is undefined.
    return answers.sort((one, other) => other.answer.time - one.answer.time)[0];
  }

  private all(): Post[] {
    // The oldest sample is turned into a post first, so generated ids rise with time, and the
    // reversal then puts the newest in front. The sort works on a fresh array and leaves
    // samplePosts as it is.
    this.posts ??= [...samplePosts, ...manyPosts(postsOfTheLongFeed - 1)]
      .sort((one, other) => other.minutesAgo - one.minutesAgo)
      .map((sample) => this.postFrom(sample))
      .reverse();
    return this.posts;
  }

  private postFrom({ id, feed, by, text, minutesAgo, likes = 0, comments = [], preview }: SamplePost): Post {
    const time = Date.now() - minutesAgo * 60_000;
    // Spreads the comments evenly between the post and now. With a post 60 minutes old and two
    // comments the pause is 20 minutes, so they were written 40 and 20 minutes ago and none lies
    // in the future.
    const pause = (minutesAgo * 60_000) / (comments.length + 1);
    return {
      ...this.entry(this.writer(by), text, time, id),
      likes: members.slice(0, likes).map((member) => ({ id: this.nextId('like'), by: member })),
      feedId: feed,
      preview,
      comments: comments
        .map((comment, index) => this.entry(this.writer(comment.by), comment.text, Math.round(time + pause * (index + 1)), comment.id))
        .reverse(),
    };
  }

  /**
   * The defaults apply only where a value is missing: a sample that brings its own id keeps it and
   * uses up no number.
   */
  private entry(by: Account | string, text: string, time = Date.now(), id = this.nextId('entry')): Comment {
    return { id, by, text, time, likes: [] };
  }

  private nextId(kind: string): string {
    this.lastNumber += 1;
    return `${kind}-${this.lastNumber}`;
  }

  /**
   * Sample authors who have an account are tied to it, so that person can delete those entries and
   * be told of answers to them.
   */
  private writer(name: string): Account | string {
    return this.accounts.find(name) ?? name;
  }
}

/**
 * Compares the account objects themselves. A plain name is never equal to one, so nobody can
 * delete what such a sample member wrote.
 */
export function assertOwn({ by }: Reaction, account: Account): void {
  if (by !== account) throw new Refusal(403, 'Only those who wrote it may change it.');
}

/** People are shown by their first name and the first letter of their last one. */
export function authorOf(by: Account | string): Author {
  // The id is made from the name and so stays the same on every call: "Mary Ann" gives
  // "member-mary-ann".
  if (typeof by === 'string') return { id: `member-${by.replace(/\W+/g, '-').toLowerCase()}`, name: by || undefined };
  const { id, first_name = '', last_name = '' } = by.profile ?? {};
  // "Grace" and "Hopper" give "Grace H". The trim removes the space that is left when either name
  // is missing.
  const name = `${first_name} ${last_name.slice(0, 1)}`.trim();
  const picture = by.profile?.profilePictureSignedImageUrl;
  return { id: String(id), name: name || undefined, profilePictureUrl: typeof picture === 'string' ? picture : undefined };
}

/** What is older than all that the pages before have shown. */
function pageOf<Entry extends Comment>(entries: Entry[], cursor: string | undefined, limit: string | undefined) {
  // Relies on newest first: the cursor is the time of the last entry on the page before, and only
  // what is older remains.
  const rest = cursor ? entries.filter(({ time }) => time < Number(cursor)) : entries;
  // A limit that is missing, zero or not a number falls back to the usual page size.
  const results = rest.slice(0, Number(limit) || pageSize);
  // There is a next cursor only while something is left. Of 25 entries with different times, pages
  // of 10 show 10, 10 and 5, and the third comes without a cursor.
  return { results, next: results.length < rest.length ? String(results.at(-1)?.time) : undefined };
}

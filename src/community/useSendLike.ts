import { useSendOnce } from '#/base/api/useSendOnce';

interface Like {
  id: string;
}

/** The server doesn't say which id a new like has: it stands there without one until it has been read. */
const UNREAD: Like = { id: 'unread' };

/** Likes a post or a comment, once. `read` gives the person's own like as the server has it. */
export function useSendLike<Content>(post: (content: Content) => Promise<unknown>, read: () => Promise<Like | undefined>) {
  return useSendOnce<Content, Like>({
    send: async (content) => {
      await post(content);
      return UNREAD;
    },
    // Nobody has more than one.
    known: () => [],
    isSame: () => true,
    read: async () => [await read()].filter((like) => like !== undefined),
    change: async (like) => like,
  });
}

/** The id that takes a like back; none when the server has none. */
export async function idOfLike(id: string, read: () => Promise<Like | undefined>): Promise<string | undefined> {
  return id === UNREAD.id ? (await read())?.id : id;
}

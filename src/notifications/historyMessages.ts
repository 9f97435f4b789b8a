import { apiClient } from '#/base/api/apiClient';
import { getQueryData, refetchQueries, setQueryData } from '#/base/queries/queryClient';
import type { AppQueryKeys } from '#/base/queries/queryKeys';
import { useQuery } from '#/base/queries/useQuery';
import { hasSession } from '#/base/session/session';
import { APP_STORAGE_KEYS, AppAsyncStorage } from '#/base/storage/appAsyncStorage';
import { useArePushNotificationsEnabled } from '#/notifications/permissions';

export type MessageId = string | number;

/** A message that the backend has sent to the user. */
export interface NotificationsHistoryItem {
  id: MessageId;
  status: 'READ' | 'UNREAD';
  createdAt: string;
  Message: { title?: string; message?: string; payload?: { action?: unknown } | null };
}

interface HistoryAnswer {
  data: NotificationsHistoryItem[];
}

const LIST: AppQueryKeys = ['notificationsHistoryList'];
const UNREAD_COUNT: AppQueryKeys = ['notificationsHistoryUnreadCount'];
const NO_MESSAGES: NotificationsHistoryItem[] = [];

/** The messages in the server's order. They are fetched only for a caller that asks for it; others read the cache. */
export function useNotificationsHistoryList({ enabled = false } = {}) {
  const query = useQuery(LIST, fetchHistory, { enabled, keepPreviousData: true });
  return { query, notificationsHistoryList: query.data?.data ?? NO_MESSAGES };
}

/** One message of the list, for a row that is redrawn only when its own message changes. */
export function useNotification(id: MessageId): NotificationsHistoryItem | undefined {
  return useQuery(LIST, fetchHistory, { enabled: false, select: ({ data }) => byId(data).get(id) }).data;
}

/** Shows the message as read at once. The list is fetched again when the server has answered, or failed to. */
export async function markNotificationAsRead(id: MessageId): Promise<void> {
  const messages = getQueryData<HistoryAnswer>(LIST)?.data ?? NO_MESSAGES;
  if (byId(messages).get(id)?.status === 'UNREAD') {
    setQueryData<number>(UNREAD_COUNT, (count = 0) => Math.max(0, count - 1));
    setQueryData<HistoryAnswer>(LIST, {
      data: messages.map((message) => (message.id === id ? { ...message, status: 'READ' } : message)),
    });
  }
  try {
    await apiClient.post(`/messages/${id}/read`);
  } catch {
    // The list that comes now tells how the message stands.
  }
  await refetchQueries(LIST);
}

export function useNotificationsHistoryUnreadCount() {
  const { data = 0, refetch } = useQuery(UNREAD_COUNT, fetchUnreadCount, {
    initialData: 0,
    refetchOnMount: 'always',
    refetchOnWindowFocus: 'always',
    keepPreviousData: true,
  });
  return { unreadNotificationsCount: data, refetchUnreadNotificationsCount: refetch };
}

/** The badge tells of unread messages until the history has been opened, and again after the user's next load. */
export function useNotificationIconStatus() {
  const { unreadNotificationsCount } = useNotificationsHistoryUnreadCount();
  const arePushesAllowed = useArePushNotificationsEnabled();
  const hasViewedHistory = useAppAsyncStorageBoolean(APP_STORAGE_KEYS.hasViewedNotificationsHistory);
  const showNotificationsIconBadge = arePushesAllowed && unreadNotificationsCount > 0 && !hasViewedHistory;
  return { unreadNotificationsCount, showNotificationsIconBadge };
}

/** An app-wide text of the device, kept up to date by every write. Undefined until the store has been read. */
function useStoredText(key: string): string | null | undefined {
  return useQuery(['AppAsyncStorage', AppAsyncStorage.ensureCommonKeyPrefix(key)], () => AppAsyncStorage.getString(key), {
    initialData: () => AppAsyncStorage.getCache(key) ?? undefined,
    keepPreviousData: true,
  }).data;
}

export function useAppAsyncStorage(key: string): string | null {
  return useStoredText(key) ?? null;
}

/** An unset value is false. The fallback stands in until the store has been read. */
export function useAppAsyncStorageBoolean(key: string, fallback = false): boolean {
  const text = useStoredText(key);
  return text === undefined ? fallback : text === 'true';
}

async function fetchHistory(): Promise<HistoryAnswer> {
  if (!(await hasSession())) return { data: NO_MESSAGES };
  const { data } = await apiClient.get<Partial<NotificationsHistoryItem>[]>('/messages/list');
  return { data: data.filter(hasText) };
}

/** Messages without a text have nothing to show. */
function hasText(message: Partial<NotificationsHistoryItem>): message is NotificationsHistoryItem {
  return Boolean(message?.Message?.title || message?.Message?.message);
}

async function fetchUnreadCount(): Promise<number> {
  if (!(await hasSession())) return 0;
  const { data } = await apiClient.get<{ messageCount?: number }>('/messages/list/count');
  return data.messageCount ?? 0;
}

/** Made once for each list, since every row looks its message up. */
const messagesById = new WeakMap<NotificationsHistoryItem[], Map<MessageId, NotificationsHistoryItem>>();

function byId(messages: NotificationsHistoryItem[]): Map<MessageId, NotificationsHistoryItem> {
  const known = messagesById.get(messages);
  if (known) return known;
  const index = new Map(messages.map((message) => [message.id, message]));
  messagesById.set(messages, index);
  return index;
}

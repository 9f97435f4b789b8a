/** A post, or with an activity a comment on it, that waits until its author has confirmed how others see them. */
export interface PendingStreamAction {
  feedId: string;
  activityId?: string;
  activityAuthorId?: string;
}

/** Spaces alone say nothing. */
export const isEmptyText = (text?: string | null): boolean => !text?.trim();

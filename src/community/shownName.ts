/** How the community calls an author. */
export const shownName = (name?: string) => name || 'Anonymous User';

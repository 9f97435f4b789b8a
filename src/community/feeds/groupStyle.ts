/** A category with its feeds. */
export const groupStyle = { gap: 16, paddingTop: 16, paddingHorizontal: 16, paddingBottom: 8 } as const;

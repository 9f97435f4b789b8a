/** "Next" in a `FixedFooter`, with the arrow after the word. */
export const NEXT_BUTTON = {
  buttonText: 'Next',
  icon: 'arrow-right',
  contentStyle: { flexDirection: 'row-reverse' },
} as const;

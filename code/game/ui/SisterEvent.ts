/** What a dialog raises on itself, for the dialog that stands beside it. */
export const SisterEvent = {
  SisterOpened: 'SisterOpened',
  SisterClosed: 'SisterClosed',
} as const;

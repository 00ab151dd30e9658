/**
 * The words before the time left in the rebate window.
 */
export const HelperLimitBackStringTable = { TIME_STRING: 'Sự kiện còn:' } as const;

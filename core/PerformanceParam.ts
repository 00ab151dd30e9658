/** Frame rates between which the client changes its picture quality, and the names of the qualities. */
export const PerformanceParam = {
  HighQulityFps: 50,
  LowQulityFps: 20,
  LowQulity: 0,
  NormalQulity: 1,
  HighQulity: 2,
} as const;

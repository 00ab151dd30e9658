import { numbers } from '#game/data/numbers';

/** Who stands on each page: monsters that show in their window alone. */
export const littleBeasts = [11, 12, 13].map((n) => numbers.holyBeasts.monster + n);

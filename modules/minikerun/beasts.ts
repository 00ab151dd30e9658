import { numbers } from '#game/data/numbers';

/** Who stands on each page: monsters that show in their window alone. */
export const littleBeasts = [11, 12, 13].map((n) => numbers.holyBeasts.monster + n);

/** How the plain pieces move in their cells, by their places. */
export const movingPieces = {
  atlas: 'minikerunani',
  names: [
    'lxqw', 'yt', 'xhy', 'cw2', 'ty', 'ssj', 'cw', 'xh', 'cw1', 'sishen', 'zwn', 'blys', 'xhl', 'xqs', 'mjxql', 'xql', 'hhe', 'xwk',
  ].map((name) => `${name}_0000`),
  last: 4,
  ms: 125,
  middle: 32,
};

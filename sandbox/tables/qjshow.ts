import { RESOURCE_BOX } from './itemtype.arenas';

/** What each quality of carriages brings: silver, boxes, and of the best something more. */
export const rows = Object.fromEntries([
  [10_000, 4], [20_000, 6], [40_000, 8], [70_000, 12], [120_000, 20],
].map(([silver, boxes], i) => [i + 1, { id: i + 1, showitem: [`4*${silver}`, `${RESOURCE_BOX}*${boxes}`, ...(i === 4 ? ['980000930*3'] : [])].join(',') }]));

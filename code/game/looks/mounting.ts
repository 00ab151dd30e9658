import { StringTable } from '#game/data/StringTable';
import { StatusType } from '#game/status/StatusType';

const TIPS = StringTable.RIDE_MOUNT_TIPS_STRING;

/** Statuses that keep somebody from mounting, and what he reads; the first that he has decides. */
export const keepsOnFoot: readonly (readonly [status: number, tip: string])[] = [
  [StatusType.posing, TIPS[0]],
  [StatusType.fighting, TIPS[1]],
  [StatusType.escorting, TIPS[3]],
  [StatusType.carried, TIPS[2]],
  [StatusType.madeOver, TIPS[2]],
  [StatusType.madeOverToo, TIPS[2]],
];

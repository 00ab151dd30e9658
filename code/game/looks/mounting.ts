import { skinunreal } from '#game/actors/actorTables';
import { StringTable } from '#game/data/StringTable';
import { StatusType } from '#game/status/StatusType';
import { RideStringTable } from './RideStringTable';
import { spiritStatuses } from './spirits';

/** Who turns into another figure gets off. */
export const otherFigures: readonly number[] = [...spiritStatuses, StatusType.madeOver, StatusType.madeOverToo];

/** Statuses that keep somebody from mounting, and what he reads; the first that he has decides. */
export const keepsOnFoot: readonly (readonly [status: number, tip: string])[] = [
  ...spiritStatuses.map((status) => [status, RideStringTable.notAsSpirit] as const),
  [StatusType.posing, StringTable.noRidingInCast],
  [StatusType.fighting, StringTable.noRidingInFight],
  [StatusType.escorting, StringTable.noRidingInEscort],
  [StatusType.carried, StringTable.noRidingTransformed],
  [StatusType.madeOver, StringTable.noRidingTransformed],
  [StatusType.madeOverToo, StringTable.noRidingTransformed],
];

/** The look of the mount that a rider's status names. */
export const mountOf = (value: number): ReturnType<typeof skinunreal.row> =>
  value ? (skinunreal.row(Math.floor(value / 100)) ?? skinunreal.row(Math.floor(value / 1000))) : undefined;

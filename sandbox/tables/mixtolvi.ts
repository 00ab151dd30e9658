import { OVIQ } from '#game/channel/channels';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { followers } from '#modules/mixtolvi/followers';
import type { RowFor, Rows } from './Tables';

/** Channels with a gift for their followers. */
export const rows: Rows<RowFor<typeof followers>> = { [OVIQ]: { id: OVIQ, icon: GameFunNumber.MIXTOLVI } };

import { OVIQ, QELO } from '#game/channel/channels';
import type { superVips } from '#modules/mixsupervip/thresholds';
import type { RowFor, Rows } from './Tables';

/** From which recharges on somebody is looked after: all that was recharged, or at once. In KNB. */
export const rows: Rows<RowFor<typeof superVips>> = { [OVIQ]: { id: OVIQ, sort: 1, recharge2: 100_000 }, [QELO]: { id: QELO, sort: 2, recharge1: 50_000 } };

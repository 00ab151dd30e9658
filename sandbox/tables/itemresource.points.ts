/*
 * Tells where the two scores are won: one by duels or events, joined with a bar, the other by
 * events alone.
 */
import { ItemResource } from '#game/items/ItemResource';
import { toDuels, toEvents } from './consumerguideresource.points';
import type { Rows } from './Tables';

const { SPECIAL_EVENTSCORE, SPECIAL_XIANZHANSCORE } = ItemResource;

/** Where players fight, and where events are. */
export const rows: Rows = {
  [SPECIAL_XIANZHANSCORE]: { id: SPECIAL_XIANZHANSCORE, linktype: `${toDuels}|${toEvents}` },
  [SPECIAL_EVENTSCORE]: { id: SPECIAL_EVENTSCORE, linktype: String(toEvents) },
};

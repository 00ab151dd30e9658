import { makeovertype } from '#game/actors/actorTables';
import { StatusType } from '#game/status/StatusType';
import { type Form, shapeOf } from '../form';

/** Chosen by whoever wears a whole set of mountain-sea gear. */
export const form: Form = {
  statuses: [StatusType.mountainSea],
  order: 2,
  model: ({ value }) => shapeOf(value),
  scale: ({ value }) => makeovertype.row(value)?.scale,
};

import { StatusType } from '#game/status/StatusType';
import { type Form, shapeOf } from '../form';

/** Lent by a task or a dungeon, which names it by the status's value. */
export const form: Form = { statuses: [StatusType.madeOver], order: 3, model: ({ value }) => shapeOf(value) };

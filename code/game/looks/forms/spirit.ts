import { type Form, shapeOf } from '../form';
import { coreOf, spiritStatuses } from '../spirits';

/** Whatever the rank of its core, a spirit looks the same. */
export const form: Form = { statuses: spiritStatuses, order: 1, model: ({ type }) => shapeOf(10 * coreOf(type) + 1) };

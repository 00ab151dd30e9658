import { rows as suits } from './skinsuitskill';

/** What the skills of suits look like. */
export const rows = Object.fromEntries(Object.values(suits).map(({ id, preview }) => [id, { id, preview }]));

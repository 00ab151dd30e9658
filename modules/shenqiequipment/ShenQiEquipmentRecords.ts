import { numbers } from '#game/data/numbers';

const { action } = numbers.revelation;
/** Asks for the gifts and for what failures have brought; takes a gift. An answer under `query` brings a recipe and its bonus. */
export const RevelationAction = { query: action, gift: action + 1 } as const;

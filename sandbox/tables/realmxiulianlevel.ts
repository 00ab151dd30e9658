import { numbers } from '#game/data/numbers';
import { trainings } from './realmxiulian';
import type { Rows } from './Tables';

const top = 10;
/** What a try costs, and the points that it brings at least and at most. */
export const trainingStone = numbers.realm.item;
export const tryBrings = [8, 15] as const;

/** Stages of the trainings, by 100 x training + stage. */
export const rows: Rows = Object.fromEntries(trainings.flatMap(([, , attribute], i) => Array.from({ length: top + 1 }, (_, stage) => {
  const id = 100 * (i + 1) + stage;
  const worth = 60 * stage * (stage + i + 1);
  return [id, { id, needitem: trainingStone, neednum: 1 + Math.floor(stage / 3), points: 20 * stage, [attribute]: attribute === 'life' ? 10 * worth : worth }];
})));

import { CoreEName } from '#core/EName';
import { realmName } from '#game/actors/actorTables';
import { numbers } from '#game/data/numbers';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import type { CollectionForm, Owned } from '#game/looks/collection';
import { StringUtils } from '#game/utils/StringUtils';

/** Ways to train, and the realm level from which each is open. */
const trainings = table('realmxiulian', { id: num, name: maybeText, openrealm: maybeNum });
/** Their stages, by 100 x training + stage: what a try towards it costs, how many points it takes, and what it brings. */
const stages = table('realmxiulianlevel', { id: num, needitem: maybeNum, neednum: maybeNum, points: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum });

/** An answer under `tell` brings a training, its stage and its points towards the next. */
export const TrainingAction = { tell: numbers.realm.action, raise: numbers.realm.action + 1 } as const;

/** A try at a training is answered. */
export const trained = CoreEName.getNext<[training: number, isNewStage: boolean]>();

export type Training = Owned & { process: number };

/** The realm that a training still waits for. */
export function realmFor(id: number, realm: number): string | undefined {
  const { openrealm = 0 } = trainings.row(id) ?? {};
  return realm >= openrealm ? undefined : realmName(openrealm);
}

export const realmTrainings: CollectionForm<RowOf<typeof trainings>, Training> = {
  rows: trainings,
  steps: stages,
  points: (step) => (step as { points?: number }).points ?? 1,
  refusal(id, _step, { owner }) {
    const realm = realmFor(id, owner.realm);
    return realm && StringUtils.format('Mở khi đạt Cảnh Giới %1', realm);
  },
};

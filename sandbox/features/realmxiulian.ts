/*
 * Lets players raise a set of realm trainings, each with a star and a progress towards the next.
 * The records live in the player's memory under numbers from 1; raising adds a random amount of
 * progress and reports the training back, and the same records give strength. The stones for it
 * fall from monsters.
 */
import { realmTrainings, type Training, TrainingAction } from '#modules/realmxiulian/trainings';
import { chance } from '../server/chance';
import { type Looks, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { trainings } from '../tables/realmxiulian';
import { trainingStone, tryBrings } from '../tables/realmxiulianlevel';

const fresh = (): Training => ({ star: 0, process: 0 });
const trainingsOf = (player: Player): Looks<Training> => player.memory('realmxiulian', () => Object.fromEntries(trainings.map((_, i) => [i + 1, fresh()])));

function tell(player: Player, id: number): void {
  const { star, process } = trainingsOf(player)[id];
  player.answer(TrainingAction.tell, [id, star, process]);
}

/** Trainings on the way through the realms. */
export const feature: Feature = {
  functions: { REALMXIULIAN: { name: 'Tu Luyện Cảnh Giới', level: 40 } },
  actions: {
    // Object keys are strings, so each id is turned back into a number before it is sent.
    [TrainingAction.tell]: (player) => { for (const id of Object.keys(trainingsOf(player))) tell(player, Number(id)); },
    [TrainingAction.raise]: (player, [id]) => {
      // Both ends can come up: with 10 and 20, the random number is multiplied by 11 and floored,
      // giving 10 to 20. An id without a record is ignored before anything is raised.
      const [least, most] = tryBrings;
      if (
        trainingsOf(player)[id] &&
        raise(player, realmTrainings, trainingsOf(player), id, fresh(), false, least + Math.floor(Math.random() * (most - least + 1)))
      )
        tell(player, id);
    },
  },
  // Reads the saved features directly, as no live player is at hand; who has no record yet gains
  // nothing.
  strengthens: ({ features }) => strengthFrom(realmTrainings, (features.realmxiulian ?? {}) as Looks<Training>),
  fell(_monster, lay, isBoss) {
    if (isBoss || chance(0.04)) lay(trainingStone, isBoss ? 5 : 1);
  },
  cheats: { training: { about: 'số Đạo Tâm Thạch', run: (player, [amount = 100]) => player.bag.award([trainingStone, amount]) } },
};

/*
 * Counts what a player has eaten and opened, and turns the eaten elixirs into gains. The limits
 * are kept in `unusable`; `uses` adds to the counts without looking at them again, so the refusal
 * has to be asked for first. Eaten elixirs lie in the saved player by item id, and `raises`,
 * `passive` and `treasureElixirs` work out their gains from there, so no gain is stored. A box has
 * two counts, one in all and one for the day.
 */
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { chance, oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { silverItem } from '../tables/dropitem';
import { dailyBoxes, elixirs } from '../tables/itemtype.elixirs';

/** So many of each elixir have an effect. */
const MOST_EATEN = 5;
/** What is asked and told of a box. */
const STATE = 1;

const eaten = (player: SavedPlayer): Record<number, number> => memoryOf(player, 'elixirs', () => ({}));
/** How many he has eaten that make treasures strike harder, and of those the ones for critical blows. */
export function treasureElixirs(player: SavedPlayer): { all: number; critical: number } {
  // An elixir's place in the table decides its effect: the first two are skipped here and read by
  // `raises`. With 2 of the third and 3 of the fourth eaten, all is 5 and critical is 3.
  const [, , bright = 0, critical = 0] = elixirs.map((id) => eaten(player)[id]);
  return { all: bright + critical, critical };
}
const opened = (player: Player): Record<number, number> => player.memory('dailyBoxes', () => ({}));
const openedToday = (player: Player): Record<number, number> => player.daily('dailyBoxes', () => ({}));

const tellBox = (player: Player, id: number): void => player.answer(ActionId.limitBox, [STATE, id, opened(player)[id] ?? 0, openedToday(player)[id] ?? 0]);

/** Elixirs raise their eater for good; of some boxes one can be opened each day; silver lies about in bags. */
export const feature: Feature = {
  actions: {
    [ActionId.specialElixir_Msg]: (player) =>
      player.answerText(
        StringId.specialElixir,
        Object.entries(eaten(player.saved))
          .map((entry) => entry.join('-'))
          .join('|'),
      ),
    // An id that is not a daily box gets no answer.
    [ActionId.limitBox]: (player, [act, id]) => {
      if (act === STATE && dailyBoxes.some((box) => box.id === id)) tellBox(player, id);
    },
  },

  unusable: {
    ...Object.fromEntries(
      elixirs.map((id) => [
        id,
        (player: Player, amount: number) =>
          (eaten(player.saved)[id] ?? 0) + amount > MOST_EATEN ? `Mỗi loại Tiên Đan chỉ dùng được ${MOST_EATEN} viên` : undefined,
      ]),
    ),
    ...Object.fromEntries(
      dailyBoxes.map(({ id }) => [
        id,
        (player: Player, amount: number) => (openedToday(player)[id] || amount > 1 ? 'Mỗi ngày chỉ mở được một hộp cùng loại' : undefined),
      ]),
    ),
  },
  uses: {
    ...Object.fromEntries(elixirs.map((id) => [id, (player: Player, amount: number) => {
      const all = eaten(player.saved);
      all[id] = (all[id] ?? 0) + amount;
      player.changed();
      player.answer(ActionId.specialElixir_Msg, [id, all[id]]);
    }])),
    ...Object.fromEntries(dailyBoxes.map(({ id, prizes }) => [id, (player: Player) => {
      // The amount is not looked at, because `unusable` refuses more than one box at a time.
      for (const counted of [opened(player), openedToday(player)]) counted[id] = (counted[id] ?? 0) + 1;
      player.changed();
      player.bag.award(...prizes);
    }])),
  },

  raises: (player) => {
    const [strong = 0, lasting = 0] = elixirs.map((id) => eaten(player)[id]);
    return { atk: strong, life: 2 * lasting };
  },

  // The critical ones count in both: 5 in all with 3 of them critical give shines 25 and glints
  // 15.
  passive({ saved }) {
    const { all, critical } = treasureElixirs(saved);
    return { shines: 5 * all, glints: 5 * critical };
  },

  // Each chance is rolled apart, so one boss can leave silver, a box and an elixir together. At
  // level 40 the silver is 200.
  fell({ level }, lay, isBoss) {
    if (chance(0.1)) lay(silverItem, 5 * level);
    if (isBoss && chance(0.1)) lay(oneOf(dailyBoxes).id);
    if (isBoss && chance(0.01)) lay(oneOf(elixirs));
  },
};

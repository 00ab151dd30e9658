/*
 * Gives each of five attributes a base from the player's realm level and lets him spend further
 * points on them. What is saved is the spent points by attribute and the points given by the
 * cheat; base and free points are worked out from the realm level whenever they are needed.
 * Spending and resetting change the saved record, then send the whole state back, and the same
 * record feeds the strength gains and the two passive values.
 */
import { Commands } from '#game/net/Commands';
import { FlyAct, flyGains, fivePoints, flyState, MOST_TIMES, SomeConst } from '#modules/realmfly/points';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';

const { MSG_REALFLY } = Commands;
/** What every attribute has by itself from each level of the realms, and the points that come with it. */
const basePerLevel = 10;
const perLevel = 20;
/**
 * Places in the spent list, counted from 0.
 */
const [SPIRIT, AGILITY] = [3, 4];

const mine = (player: SavedPlayer) => memoryOf(player, 'realmfly', () => ({ spent: [0, 0, 0, 0, 0], given: 0 }));
const baseOf = (player: SavedPlayer): number => basePerLevel * levelsOf(player).realm;
const sum = (points: readonly number[]): number => points.reduce((all, one) => all + one, 0);
/**
 * At realm 3 with 15 points spent and none given, 60 + 0 - 15 leaves 45. Because this is derived,
 * clearing the spent list is enough to give points back.
 */
const freeOf = ({ saved }: Player): number => perLevel * levelsOf(saved).realm + mine(saved).given - sum(mine(saved).spent);

function tell(player: Player, act: number): void {
  // Free points are shown as 0 at least, even when more are spent than the realm now brings.
  player.send(MSG_REALFLY, flyState, { base: baseOf(player.saved), free: Math.max(0, freeOf(player)), spent: mine(player.saved).spent }, act);
}

function spend(player: Player, points: readonly number[]): void {
  const { spent } = mine(player.saved);
  const base = baseOf(player.saved);
  // Negative counts must be refused along with the sum: -10 on one attribute would otherwise pay
  // for 10 on another.
  if (points.some((count) => count < 0) || sum(points) > freeOf(player)) return player.tip('Không đủ Điểm Phi Thăng');
  // The limit covers base and spent points together and grows with the base. Attributes that get
  // nothing in this request are not checked.
  if (points.some((count, i) => count > 0 && base + spent[i] + count > MOST_TIMES * base)) return player.tip('Thuộc tính này đã đến giới hạn');
  mine(player.saved).spent = spent.map((had, i) => had + points[i]);
  player.changed();
  tell(player, FlyAct.distribute);
}

/** Ascension points: realms bring them, and each attribute takes as many as the player likes. */
export const feature: Feature = {
  functions: {
    REALMFLY: { name: 'Phi Thăng', place: 'grid', icon: ['feathered-wing', 'gold'], opentype: 2, openparam: 1, error: 'Đột phá Cảnh Giới đầu tiên để mở' },
  },
  pictures: Object.fromEntries(
    (['crossed-swords', 'layered-armor', 'heart-shield', 'star-swirl', 'leather-boot'] as const).map((emblem, i) => [
      `realmfly/img_sjttt_sx${i + 1}.png`,
      { w: 60, h: 60, emblem, tone: 'gold' },
    ]),
  ),
  commands: {
    [MSG_REALFLY]: byAct({
      [FlyAct.query]: (player) => tell(player, FlyAct.query),
      [FlyAct.distribute]: asks(fivePoints, spend),
      [FlyAct.reset]: (player) => {
        mine(player.saved).spent = [0, 0, 0, 0, 0];
        player.changed();
        tell(player, FlyAct.query);
      },
    }),
  },
  strengthens: (player) => flyGains(baseOf(player), mine(player).spent),
  // Works on the saved player and takes base plus spent points, so both values are there before
  // any point is spent.
  passive({ saved }) {
    const { spent } = mine(saved);
    const base = baseOf(saved);
    return {
      ascends: ((base + spent[SPIRIT]) * SomeConst.JingshenRate) / SomeConst.perEffect,
      grounds: ((base + spent[AGILITY]) * SomeConst.MinjieRate) / SomeConst.perEffect,
    };
  },
  cheats: {
    flypoints: {
      about: 'số Điểm Phi Thăng',
      run(player, [count = 100]) {
        mine(player.saved).given += count;
        tell(player, FlyAct.query);
      },
    },
  },
};

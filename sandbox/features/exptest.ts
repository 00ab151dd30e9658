/*
 * Runs a trial of floors, sweeps of the won floors for experience, and a bead that strengthens its
 * owner. The bead and its level lie in the saved player, while sweeps are counted by the day. Won
 * floors and the kind of bead decide how many sweeps there are; the floors and the bead's level
 * decide what one is worth. Wishes about the bead come in with the forge message, are carried out
 * by `make` or `grow`, and are answered by `tellBead`.
 */
import { assign } from '#engine/assign';
import { gainsOf } from '#game/data/gains';
import { ItemResource } from '#game/items/ItemResource';
import { recipes } from '#game/items/recipes';
import { Commands } from '#game/net/Commands';
import { DuplicateAnswer, DuplicateRequest } from '#game/net/commands/Duplicate';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { quickFight } from '#game/net/FeatureRecords';
import { forgeAction, forgeRequest } from '#game/net/ItemRecords';
import { int64, times } from '#game/net/record';
import { beadLevels, beads, MISSED, TRIAL, trialFloors } from '#modules/exptest/trial';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { knbPrices } from '../priceList';
import { climb, floorOf, moveToFloor } from '../server/climbs';
import { award } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { askedBy } from '../server/tablePrices';
import { sweepsOfTrial, sweptInTrial } from '../server/yields';
import { bead, bestBead } from '../tables/itemtype.towers';

const { EquiprorgeAction_QueryExpTewelry: ask, EquipForgeAction_UpExpTewelry: raise } = EquipForgeAction;
const MAKE = 1;
/**
 * This is both the kind that is asked for and the factor by which `sweep` multiplies.
 */
const DOUBLE = 2;

/**
 * Bead 0 is none, 1 the first and 2 the second; `make` moves it up by one.
 */
const beadOf = (player: SavedPlayer) => memoryOf(player, 'exptest', () => ({ bead: 0, level: 0 }));
const today = (player: Player) => player.daily('exptest', fresh);
/**
 * `today` and `missed` share this, so a day without any sweep reads as 0 on both sides.
 */
const fresh = (): { sweeps: number } => ({ sweeps: 0 });

const tellBead = (player: Player): void => {
  const { bead: data0, level: data1 } = beadOf(player.saved);
  player.send(Commands.MSG_EQUIPFORGE, forgeAction, { act: ask, data0, data1, data2: 0, data3: 0, data4: 0, data5: 0 });
};

/** The trial for experience: floors, the day's sweeps, and the bead. */
export const feature: Feature = {
  functions: {
    BIGOLDPAGODA: { name: 'Điện Thí Luyện', place: 'trials', level: 18, icon: ['pagoda', 'violet'] },
    EXPTEST: { name: 'Luyện Mộng', level: 18 },
  },
  pictures: Object.fromEntries(
    [1, 2].map((n) => [`exptest/bead${n}.png`, { w: 84, h: 84, emblem: 'crystal-ball' as const, tone: n === 1 ? ('violet' as const) : ('gold' as const) }]),
  ),

  dungeons: {
    [TRIAL]: climb({
      // A floor without a row or a condition asks for realm 0.
      refusal: (player, { difficulty }) =>
        levelsOf(player.saved).realm < (trialFloors.row(difficulty)?.entercondition ?? 0) ? 'Cảnh giới chưa đủ' : undefined,
      won(_player, { difficulty }) {
        const { itemtype1, itemnum1, itemtype2, itemnum2 } = trialFloors.row(difficulty)!;
        return [{ item: itemtype1, num: itemnum1 }, { item: itemtype2, num: itemnum2 }];
      },
      progress: (player) => ({ values: [floorOf(player.saved, TRIAL), today(player).sweeps] }),
    }),
  },

  commands: {
    [Commands.MSG_DUPLICATE]: byAct({
      [DuplicateRequest.quickExpFight]: asks(times(4, int64), (player, [type, , , kind]) => {
        if (type === TRIAL) sweep(player, kind === DOUBLE ? DOUBLE : 1);
      }),
    }),
    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, { act, values: [kind] }) => {
      if (act === raise) {
        if (kind === MAKE) make(player);
        else grow(player);
      }
      // The state is sent after a refused wish too, so the client shows what is really there.
      // Other forge acts get no answer here.
      if (act === ask || act === raise) tellBead(player);
    }),
  },

  strengthens: (player) => gainsOf(beads.row(beadOf(player).bead)),

  missed: {
    [MISSED]: {
      // What was open yesterday is reckoned from the floor and bead of now, less yesterday's
      // sweeps. It does not go below 0.
      times: (player) =>
        Math.max(0, sweepsOfTrial(player.world, floorOf(player.saved, TRIAL), beadOf(player.saved).bead) - player.yesterday('exptest', fresh).sweeps),
      // Reckoned at bead level 0, so what the bead's level adds is left out.
      worth: (player) => [{ item: ItemResource.SPECIAL_EXP, num: sweptInTrial(player.world, floorOf(player.saved, TRIAL), 0) }],
    },
  },

  cheats: {
    trialfloor: { about: 'số ải Luyện Mộng đã vượt qua', run: (player, [floor = 3]) => moveToFloor(player, TRIAL, floor) },
    bead: {
      about: 'Châu EXP (0-2), cấp',
      run(player, [kind = 1, level = 0]) {
        assign(beadOf(player.saved), { bead: kind, level });
        player.changed();
        tellBead(player);
      },
    },
  },
};

/** Brings what all won floors are worth together. */
function sweep(player: Player, kind: number): void {
  const cleared = floorOf(player.saved, TRIAL);
  const { bead: type, level } = beadOf(player.saved);
  // The limit is tested before the price is taken, and the sweep is counted only after it is paid.
  if (today(player).sweeps >= sweepsOfTrial(player.world, cleared, type)) return player.tip('Hôm nay đã hết lượt càn quét');
  if (kind === DOUBLE && !player.bag.pay([{ item: ItemResource.SPECIAL_EMONEY, num: knbPrices.trialDoubled }])) return;
  today(player).sweeps += 1;
  player.changed();
  // If a sweep is worth 500, the doubled one brings 1000.
  const worth = kind * sweptInTrial(player.world, cleared, level);
  award(player, [{ item: ItemResource.SPECIAL_EXP, num: worth }]);
  player.send(
    Commands.MSG_DUPLICATE,
    quickFight,
    { type: TRIAL, difficulty: cleared, count: 1, rewards: `${ItemResource.SPECIAL_EXP} ${worth}` },
    DuplicateAnswer.quickFight,
  );
}

/** The bead is no item: who makes it has it for good. The second is made of the first. */
function make(player: Player): void {
  const mine = beadOf(player.saved);
  // The bead he has picks what comes next: 0 gives the first, 1 the second. At 2 the list has no
  // entry, no recipe is found and he is refused.
  const recipe = recipes.rows().find(({ itemtype }) => itemtype === [bead, bestBead][mine.bead]);
  if (!recipe || levelsOf(player.saved).realm < (recipe.needrealm ?? 0)) return player.tip('Cảnh giới chưa đủ');
  // The first bead is struck from the price, since it is not in the bag to be paid with;
  // `mine.bead` stands for it.
  if (!player.bag.pay(askedBy(recipe).filter(({ item }) => item !== bead))) return;
  mine.bead += 1;
  player.changed();
}

function grow(player: Player): void {
  const mine = beadOf(player.saved);
  const next = beadLevels.row(mine.level + 1);
  // Refused without a bead, at the end of the table where there is no next row, and below the
  // needed realm.
  if (!mine.bead || !next || levelsOf(player.saved).realm < next.needrealm) return player.tip('Chưa thể cường hóa');
  if (!player.bag.pay(askedBy(next))) return;
  mine.level += 1;
  player.changed();
}

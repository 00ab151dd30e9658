/*
 * Keeps one tree per player: watering raises its level, and ripe fruit can be picked an hour after
 * the last picking. Level and ripening time share one record in the player's memory; the query
 * reads it, water and award change it. The level also feeds strength and extra earnings, which are
 * read from the saved player and fall back to an untouched tree where none is stored.
 */
import { ItemConst } from '#game/items/ItemConst';
import type { Owned } from '#game/looks/collection';
import { Commands } from '#game/net/Commands';
import { record } from '#game/net/record';
import { TreeAct, treeRecord } from '#modules/putitree/PutiTreeRecords';
import { PER_BONUS, TREE, treeBonuses, treeForm, treeLevels } from '#modules/putitree/tree';
import type { SavedPlayer } from '../players/PlayerFile';
import { type Looks, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { byAct } from '../server/requests';
import { materialOf } from '../gearLines';

interface Tree {
  grown: Looks<Owned>;
  /**
   * Server time from which the fruit may be picked. 0 means that no hour has been started yet, so
   * the first watering starts one.
   */
  ripeAtMs: number;
}
const HOUR_MS = 3_600_000;
const fresh = (): Tree => ({ grown: { [TREE]: { star: 0 } }, ripeAtMs: 0 });
const treeOf = (player: Player): Tree => player.memory('putitree', fresh);
/**
 * A default made here is handed back but not stored, so anything that writes must go through
 * treeOf.
 */
const known = ({ features }: SavedPlayer): Tree => (features.putitree as Tree | undefined) ?? fresh();

/** What ripens on a tree, more with each fifth level. */
const prizesOf = (level: number): { item: number; num: number }[] =>
  (level ? [ItemConst.PUTITREE_START, materialOf('isPutiEquip', 0), materialOf('isPutiEquip', 1)] : [])
    .slice(0, 1 + Math.floor(level / PER_BONUS))
    .map((item) => ({ item, num: 1 + Math.floor(level / PER_BONUS) }));

function tell(player: Player): void {
  const { grown, ripeAtMs } = treeOf(player);
  player.send(Commands.MSG_PUTITREE, treeRecord, { level: grown[TREE].star, ripeAtMs, prizes: prizesOf(grown[TREE].star) }, TreeAct.query);
}

/** The bodhi tree. */
export const feature: Feature = {
  functions: { PUTITREE: { name: 'Thần Thụ Bồ Đề', level: 68 } },

  commands: {
    [Commands.MSG_PUTITREE]: byAct({
      [TreeAct.query]: tell,
      [TreeAct.water](player) {
        const tree = treeOf(player);
        // A refused raise ends here: no hour is started and no answer goes out.
        if (!raise(player, treeForm, tree.grown, TREE, { star: 0 })) return;
        // The first water lets the first fruit grow.
        tree.ripeAtMs ||= player.world.nowMs + HOUR_MS;
        player.send(Commands.MSG_PUTITREE, record({}), {}, TreeAct.water);
      },
      [TreeAct.award](player) {
        const tree = treeOf(player);
        // If PER_BONUS is 5, level 12 gives 1 + floor(12 / 5) = 3 kinds, 3 of each. Level 0 gives
        // an empty list, which is answered like unripe fruit.
        const prizes = prizesOf(tree.grown[TREE].star).map(({ item, num }): [number, number] => [item, num]);
        if (!prizes.length || tree.ripeAtMs > player.world.nowMs) return player.tip('Quả Bồ Đề chưa chín');
        // Room is checked for all prizes together before the clock moves, so a full pack leaves
        // the fruit ripe.
        if (!player.bag.fits(...prizes)) return player.tip(packIsFull);
        // The next hour runs from the picking, not from the earlier ripening, so late picking
        // saves nothing up.
        tree.ripeAtMs = player.world.nowMs + HOUR_MS;
        player.changed();
        for (const [item, num] of prizes) player.bag.give(item, num);
      },
    }),
  },

  strengthens: (player) => strengthFrom(treeForm, known(player).grown),

  earnsMore(player, type) {
    // Finds the column of the level table that belongs to this type. An unknown type, a level
    // without a row and an empty cell all come out as 0.
    const [column] = treeBonuses.find(([, of]) => of === type) ?? [];
    return (column && treeLevels.row(known(player.saved).grown[TREE].star)?.[column]) || 0;
  },

  fell(_monster, lay, isBoss) {
    if (isBoss) lay(ItemConst.PUTITREE_START, 3);
  },

  cheats: {
    ripe: {
      about: 'quả Bồ Đề chín ngay',
      // 1 lies in the past but is not 0, so a later watering does not start the hour again.
      run(player) {
        // Long ago.
        treeOf(player).ripeAtMs = 1;
        player.changed();
        tell(player);
      },
    },
  },
};

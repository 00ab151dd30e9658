/*
 * Runs a draw on a layered board: a paid turn opens a random covered cell, and a full layer leads
 * to the next until the last one. The board, a layer with a bit mask, lives in the counted record
 * of the activity, where turns change it and the tells read it. Prizes depend on a level and
 * rebirth remembered from when the client asked for its parameters, so what it was shown and what
 * it wins are worked out alike.
 */
import { assign } from '#engine/assign';
import { ACTIVITYID } from '#game/activity/activityKinds';
import { ActionId } from '#game/net/ActionId';
import { ItemPosition } from '#game/items/ItemPosition';
import { costOf, firstOf, LAYERS, NAMED, PyramidAct, PyramidContent, sizeOf } from '#modules/pyramidview1/contents';
import { lineType } from '../pieces';
import { activities } from '../server/activities';
import type { Entry } from '../server/Bag';
import { oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { type Grown, growingFor, grownNow } from '../server/growing';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { boardAction } from '../tables/sevendaylateron.prayers';
import { payKeys } from './draws';

const { PYRAMID1 } = ACTIVITYID;
/** What stands at the last cell but two, and at the top. */
const named = { lower: 146_705_000, top: lineType(ItemPosition.ITEMPOSITION_LORDEQUIPB, 4, 3) };

interface Board {
  layer: number;
  /**
   * Bit n - 1 is set once cell n of this layer is open: cells 1 and 3 give 1 + 4 = 5.
   */
  mask: number;
}
const board = (player: Player): Board => (activities.counted(player, PYRAMID1).board ??= { layer: 1, mask: 0 }) as Board;
/**
 * A layer of 3 cells is full at mask 7, as 7 + 1 = 2 ** 3. Testing the last layer is enough,
 * because a turn leaves any earlier one as soon as it is full.
 */
const isOpen = ({ layer, mask }: Board): boolean => layer === LAYERS && mask + 1 === 2 ** sizeOf(layer);

const tell = (player: Player): void => player.answer(boardAction, [1, board(player).layer, board(player).mask, 0]);

/** By which level and rebirth the prizes of the day grow, as the player was told. */
const grownAs = (player: Player): Grown => player.memory('pyramid', () => grownNow(player));

/** What a cell brings, from 1. */
function prizeAt(player: Player, cell: number): Entry {
  if (cell === NAMED.top) return [named.top, 1];
  if (cell === NAMED.lower) return [named.lower, 1];
  // The cell number already includes the offset of its layer and starts at 1, hence the - 1 for
  // the list.
  return growingFor(player, activities.row(player.world, PYRAMID1, 1)!.items ?? '', grownAs(player))[cell - 1];
}

/** A turn opens a covered cell of the layer; the first one brings all that is left there. */
export const feature: Feature = {
  actions: {
    [boardAction]: tell,
    [ActionId.toSendPyramid](player, [act]) {
      const { world, bag } = player;
      if (act === PyramidAct.params) {
        // Renews the remembered level and rebirth and sends these same values, so later turns
        // count with what the client knows.
        const { level, rebirth } = assign(grownAs(player), grownNow(player));
        return player.answer(ActionId.toSendPyramid, [PyramidAct.params, level, rebirth, named.lower, named.top]);
      }
      if (act !== PyramidAct.turn) return;
      const mine = board(player);
      const row = activities.row(world, PYRAMID1, 1);
      const cost = costOf(row?.items1 ?? '', mine.layer);
      // Numbers of the cells whose bit is still clear: 4 cells with mask 5 leave [2, 4].
      const covered = Array.from({ length: sizeOf(mine.layer) }, (_, i) => i + 1).filter((at) => !(mine.mask & (1 << (at - 1))));
      // The first reason that applies is told: the event is over, nothing is left to open, or the
      // layer has no cost.
      const refusal = !activities.runs(world, PYRAMID1)
        ? 'Hoạt động đã kết thúc'
        : !covered.length
          ? 'Đã mở hết Kim Tự Tháp'
          : cost
            ? undefined
            : 'Tầng này chưa mở';
      if (refusal) return player.tip(refusal);
      const at = oneOf(covered);
      const opened = at === 1 ? covered : [at];
      const prizes = opened.map((cell) => prizeAt(player, firstOf(mine.layer) + cell));
      // There must be room whatever it may bring.
      if (!bag.fits(...covered.map((cell) => prizeAt(player, firstOf(mine.layer) + cell)))) return player.tip(packIsFull);
      // Payment comes after the refusals and before any change, so a failed payment leaves the
      // board as it was.
      if (!payKeys(player, Number(activities.main(world, PYRAMID1)!.items), cost, 500)) return;
      bag.award(...prizes);
      // Adding sets the bits correctly only because the opened cells were all covered. With 3
      // cells, mask 2 and a draw of cell 1, cells 1 and 3 add 1 + 4 and make 7.
      mine.mask += opened.reduce((sum, cell) => sum + (1 << (cell - 1)), 0);
      // The last layer keeps its full mask, by which isOpen and the refusal above know that the
      // board is finished.
      if (opened.length === covered.length && mine.layer < LAYERS) assign(mine, { layer: mine.layer + 1, mask: 0 });
      player.changed();
      world.happens('drew', player, 1, activities.main(world, PYRAMID1)!.fun);
      player.answer(boardAction, [2, at]);
    },
  },
  /** Whoever has not come to the end goes on where he was when it begins anew. */
  ended(player, activity, deeds) {
    // The unfinished board object itself moves into the record counted now; a finished one is not
    // carried over.
    const left = deeds.board as Board | undefined;
    if (activity === PYRAMID1 && left && !isOpen(left)) activities.counted(player, activity).board = left;
  },
  activities: { [PyramidContent.board]: { tells: (player) => ({ myvalue: board(player).layer, myvalue2: board(player).mask }) } },
};

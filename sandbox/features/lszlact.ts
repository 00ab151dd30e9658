/*
 * Runs three kinds of event claims: a board to dig up, packets that open by the hour, and an
 * investment that pays back day by day. The board and the day of paying in are kept among the
 * player's counted deeds for the activity. Claims that go through end with activities.tell, so the
 * client sees the new state.
 */
import { assign } from '#engine/assign';
import { indexOf } from '#game/activity/activityTables';
import { FestivalContent } from '#game/activity/festivals';
import { HourContent } from '#game/activity/hours';
import { TargetContent } from '#game/activity/targets';
import { rewardsOf } from '#game/items/rewards';
import { StringId } from '#game/net/StringId';
import { activities } from '../server/activities';
import { oneOf } from '../server/chance';
import { digging, isPacketOpen } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { gain } from './activities';
import { payKeys } from './draws';

const monthMs = 30 * 86_400_000;
/** The kind of claim that pays in. */
const INVEST = 3;
/** The kind of answer that tells of a whole board. */
const whole = 2;
const fresh = (): Board['cells'] => Array.from({ length: digging.maps.length }, () => ({ item: 0, amount: 1 }));

interface Board {
  number: number;
  cells: { item: number; amount: number }[];
}
const boardOf = (player: Player, activity: number): Board => {
  const deeds = activities.counted(player, activity);
  // Made at first use and kept in the deeds, so tells and dig share one object and changes to it
  // last. In a cell, item 0 means not dug yet.
  return (deeds.board ??= { number: 1, cells: fresh() }) as Board;
};

/** The treasure days. */
export const feature: Feature = {
  functions: { LSZLACT: { name: 'Hội Săn Báu', place: 'festivals', level: 25, icon: ['treasure-map', 'gold'], activitytime: 1 } },
  // The levels of the pool
  pictures: Object.fromEntries(
    ['Bể Nông', 'Bể Giữa', 'Bể Sâu', 'Đáy Bể'].map((text, i) => [`lszlact/img_lscf_zbjc${i + 1}.png`, { w: 200, h: 32, text }]),
  ),
  activities: {
    [FestivalContent.board]: {
      refuses: () => 'Phải đào mới có',
      tells: (player, { myvalue }, activity) => ({ myvalue: boardOf(player, activity).number, myvalue2: myvalue, awardItems: boardOf(player, activity).cells }),
      acts: { 2: (player, activity, [, cell]) => dig(player, activity, cell) },
    },
    [HourContent.packets]: {
      refuses: ({ world: { hour } }, row) => (isPacketOpen(hour, row) ? undefined : 'Không phải giờ mở lì xì'),
      acts: {
        11(player, activity, [, , index]) {
          const row = activities.row(player.world, activity, index);
          const refusal = row && gain(player, row);
          if (refusal) player.tip(refusal);
          activities.tell(player, activity);
        },
      },
    },
    [TargetContent.invest]: {
      // The event may end before the seventh day of whoever comes late.
      earned: (_player, _row, { begun }, track) => !track && Boolean(begun),
      // The day of paying in is day 1: begun on day 100, day 102 counts as 3 and opens the rows up
      // to index 3. Without begun nothing is given.
      refuses: (player, { id }, { begun }) => (begun && player.world.today - Number(begun) + 1 >= indexOf(id) ? undefined : 'Chưa đến ngày nhận'),
      // What is paid for runs for each player by himself.
      tells: ({ world }, { begun = 0 }, activity) => ({
        startDay: begun,
        _day: begun ? world.today - Number(begun) + 1 : 0,
        ...(activities.main(world, activity)?.condition1 && { endTime: world.midnightMs + monthMs }),
      }),
      acts: {
        2(player, activity, [, index, kind]) {
          const row = activities.row(player.world, activity, index);
          // An index that has a row is an ordinary claim. Paying in is tried only when no row is
          // found and the kind says so.
          const refusal = row ? gain(player, row) : kind === INVEST ? invest(player, activity) : undefined;
          if (refusal) player.tip(refusal);
          activities.tell(player, activity);
        },
      },
    },
  },
};

/** Pays in, once; where the event begins for all on one day there is nothing to pay in. */
function invest(player: Player, activity: number): string | undefined {
  const deeds = activities.counted(player, activity);
  const main = activities.main(player.world, activity);
  // A second payment is passed over silently, because setting begun again would start the days
  // anew.
  if (deeds.begun || main?.condition1) return undefined;
  // Written as a negation so that a missing myvalue or param1 refuses as well: comparisons with
  // NaN are false.
  if (!(deeds.myvalue >= Number(main?.param1))) return 'Chưa nạp đủ để đầu tư';
  deeds.begun = player.world.today;
  return undefined;
}

function dig(player: Player, activity: number, cell: number): void {
  const { world, bag } = player;
  const board = boardOf(player, activity);
  const [row] = activities.rewards(world, activity);
  const need = digging.recharge(row, board.number);
  // Counted before this dig, so the last cell is the one where found + 1 equals the number of
  // cells.
  const found = board.cells.filter(({ item }) => item).length;
  // Cells are numbered from 1. One outside the board gives undefined, which is not 0 either, so it
  // ends here like a cell already dug, before anything is paid.
  if (board.cells[cell - 1]?.item !== 0) return;
  if (activities.counted(player, activity).myvalue < 100 * need) return player.tip(`Cần nạp đủ ${need}K Xu để đào bảng này`);
  // The price follows the number of cells already open: the first dig asks for maps[0], the next
  // for maps[1]. A board has as many cells as there are entries, so found stays in range.
  if (!payKeys(player, digging.map, digging.maps[found], digging.knb, digging.exp)) return;
  // What the board already shows is left out, so no item comes up twice on it. The row therefore
  // needs at least as many different items as the board has cells.
  const left = rewardsOf(row.items ?? '').filter(({ item }) => !board.cells.some((one) => one.item === item));
  const { item, num } = oneOf(left);
  board.cells[cell - 1] = { item, amount: num };
  bag.award([item, num]);
  // The last cell shows what the whole board held, and turns it over.
  if (found + 1 === board.cells.length) {
    player.answerText(StringId.actInfo, [activities.main(world, activity)?.actionid, activity, whole, 1, `${item}*${num}`].join('|'));
    // Changes the stored board in place, so the deeds hold the next one, with its number one
    // higher and its cells closed again.
    assign(board, { number: board.number + 1, cells: fresh() });
  }
  activities.tell(player, activity);
}

/*
 * Keeps two sets of marks for each group of pieces, what a player has earned by having a piece and
 * what he has claimed for it. `note` sets the earned marks, from `gained` as things come in and
 * from the bag when the list is asked for. `claim` sets the claimed ones and hands out the item or
 * skill of the row. The marks outlast the piece, so gear that is gone still counts.
 */
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Commands } from '#game/net/Commands';
import { groupOf, GROUPS, heavenGains, mark, type Marks, type PieceRow, pieces, skillsWon, State, stateOf } from '#game/items/firstDrops';
import { collectMarks, collectPrize, idOf, Msg_EquipCollect as Act, prizeOf } from '#modules/equipfirstdrop/EquipFirstDropRecords';
import { memoryOf } from '../players/PlayerFile';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { gearType, places } from '../tables/itemtype.gear';
import { teach } from './fight';

/** Rewards for gear that a player has had in his hands. */
export const feature: Feature = {
  functions: { EQUIPFIRSTDROP: { name: 'Thần Trang Thiên Tứ', place: 'gifts', level: 30, icon: ['armor-vest', 'gold'] } },

  commands: {
    [Commands.MSG_EQUIPFISTDROP]: byAct({
      [Act.Msg_EquipCollect_QueryInfo]: (player) => {
        // What he had before it was asked for counts too.
        for (const { type } of player.bag.items) note(player, type);
        tell(player, Object.values(GROUPS), Act.Msg_EquipCollect_QueryInfo);
      },
      [Act.Msg_EquipCollect_AwardPrize]: asks(collectPrize, (player, prize) => claim(player, idOf(prize))),
    }),
  },

  gained(player, type) {
    for (const group of note(player, type)) tell(player, [group], Act.Msg_EquipCollect_NotifyCollect);
  },

  // Having at least one skill of that group is enough, and more of them add nothing. This reads
  // the marks without making new ones, so `skillsWon` may get undefined here.
  strengthens: (player) => (Object.keys(skillsWon(memoryOf(player, 'collected', fresh)[GROUPS.skill])).length ? heavenGains : []),

  cheats: {
    collect: { about: 'cả bộ trang bị bậc r', run: ({ bag }, [rank = 5]) => places.forEach((_, i) => bag.give(gearType(P.ITEMPOSITION_WRISTBANDS + i, rank))) },
  },
};

const rowsOf = (player: Player): PieceRow[] => Object.values(player.world.rows<PieceRow>(pieces.name));
const fresh = (): Record<number, Marks> => ({});
const marksOf = (player: Player): Record<number, Marks> => player.memory('collected', fresh);
/**
 * Made at the first look with nothing marked. Callers get the kept object itself, so what they
 * assign to it is remembered.
 */
const groupMarks = (player: Player, group: number): Marks => (marksOf(player)[group] ??= { earned: 0, claimed: 0 });

/** Remembers that he has had a piece; gives back the groups where that is new. */
function note(player: Player, type: number): number[] {
  // A type may stand in several rows, and each is marked by its own id. When `mark` leaves the
  // number as it was, the piece was known already and the row reports no group.
  return rowsOf(player).flatMap(({ id, showitem }) => {
    const marks = groupMarks(player, groupOf(id));
    if (showitem !== type || mark(marks.earned, id) === marks.earned) return [];
    marks.earned = mark(marks.earned, id);
    player.changed();
    return [groupOf(id)];
  });
}

function tell(player: Player, groups: readonly number[], act: number): void {
  player.send(Commands.MSG_EQUIPFISTDROP, collectMarks, groups.map((group) => ({ group, ...groupMarks(player, group) })), act);
}

/** Gives what a row brings, once; else the player reads why not. */
function claim(player: Player, id: number): void {
  const row = player.world.rows<PieceRow>(pieces.name)[id];
  if (!row) return;
  const marks = groupMarks(player, groupOf(id));
  const state = stateOf(marks, id);
  if (state !== State.earned) return player.tip(state === State.before ? 'Chưa đủ điều kiện nhận thưởng' : 'Đã nhận thưởng này rồi');
  // Room is looked for before anything is marked, so a full pack leaves the reward earned and it
  // can be asked for again.
  if (row.itemtype && !player.bag.fits([row.itemtype, row.itemnum ?? 1])) return player.tip(packIsFull);
  marks.claimed = mark(marks.claimed, id);
  player.changed();
  if (row.itemtype) player.bag.award([row.itemtype, row.itemnum ?? 1]);
  // One number holds two: 12003 is taught as 12 and 3.
  if (row.magicid) teach(player, Math.floor(row.magicid / 1000), row.magicid % 1000);
  player.send(Commands.MSG_EQUIPFISTDROP, collectPrize, prizeOf(id), Act.Msg_EquipCollect_AwardPrize);
}

/*
 * Joins three activities under one content. The rows are numbered through, and the index of a row
 * decides which activity it belongs to, whose record is read and to which a claim is sent. Login
 * gifts open by the player's own sign-in bits, the others once somebody's name stands at their
 * place. Answers fill the masks and names that the row functions read.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { GainKind } from './activityKinds';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { content } from './contentTypes';
import { FestivalContent } from './festivals';
import { waitingFirst } from './Occasion';
import { bitOf, num, skip, texts } from './words';

/** What somebody was the first to reach opens a gift for all. */
interface Celebration {
  signMask: number;
  /**
   * The place of the highest set bit, not the number of set bits: a mask of 0b101 gives 3.
   */
  signDays: number;
  awardMask: number;
  firstName: readonly string[];
  awardHasGain(mask: number, place: number): boolean;
}
const LOGIN = 628;
export const FIRST_NAMES = 3;
const NOT_REACHED_YET = 'Chưa đạt yêu cầu HĐ!';
/** All rows stand with the login gifts; from which one on they belong to another activity. */
const groups = [{ id: 630, from: 12 }, { id: 629, from: 4 }, { id: LOGIN, from: 1 }];
/**
 * The first match wins, so the groups must stay sorted from the highest start down. Index 13
 * belongs to 630, index 5 to 629; indexes start at 1.
 */
const groupOf = (index: number) => groups.find(({ from }) => index >= from)!;
const recordOf = (id: number) => Logics.funnyActLogic.recordOf(id)?.follow() as (CommonActivityMainData & Celebration) | undefined;
const firstOf = (index: number): string => recordOf(groupOf(index).id)?.firstName[index - groupOf(index).from] ?? '';

content<Celebration>(FestivalContent.celebration, {
  activities: groups.map(({ id }) => id),
  state: () => ({ signMask: 0, signDays: 0, awardMask: 0, firstName: [], awardHasGain: (taken, place) => bitOf(taken, place) === 1 }),
  ask({ actionid, id }) {
    Game.commander.msgAction.toQueryCommonActInfo(actionid, id);
    // The names come in an answer of their own, so these activities are asked twice.
    if (id !== LOGIN) Game.commander.msgAction.toQueryCommonActInfo(actionid, id, FIRST_NAMES);
  },
  read: ({ id }) => (id === LOGIN ? [skip, num('signMask'), num('awardMask')] : { 0: [], [FIRST_NAMES]: [texts('firstName')], else: [skip, num('awardMask')] }),
  told(record) {
    record.signDays = record.signMask.toString(2).length;
    Common.evtMgr.dispatch(ModuleEvent.zmkhviewrefreshView);
  },
  tabs: ['Quà Đăng Nhập', 'Trợ Lực Toàn Server', 'Toàn Server Tìm Kho Báu'],
  order: waitingFirst,
  row: {
    // Tabs run opposite to the groups: row 1 finds the last group, 3 - 1 - 2 = 0, and row 12 gets
    // tab 2.
    tab: ({ index }) => groups.length - 1 - groups.indexOf(groupOf(index)),
    words(row) {
      const { index, desc, condition, conditionInfoModel } = row;
      const told = StringUtils.format(desc, row.checkAcheive() ? '#00ff00' : '#ff0000', condition);
      const first = firstOf(index);
      if (groupOf(index).id === LOGIN) return told;
      // Of what all share the player reads who was the first, else what that asks for.
      return `${told}<br><font color='#6bff1b'>${first ? StringUtils.format(conditionInfoModel, first) : condition}</font>`;
    },
    shown: () => true,
    // One tier leads to the next.
    bars: ({ viewvalue, maindata }) => (!Number(viewvalue) || maindata.rowAt(Number(viewvalue) % 100)?.checkAcheive() ? undefined : NOT_REACHED_YET),
    reached: ({ index, maindata }) => (groupOf(index).id === LOGIN ? bitOf(maindata.signMask, index - 1) === 1 : Boolean(firstOf(index))),
    done({ index }) {
      const { id, from } = groupOf(index);
      // Bits count from 0 within the group, in the mask of the group's own record, which may not
      // be there yet.
      return bitOf(recordOf(id)?.awardMask ?? 0, index - from) === 1;
    },
    offer(row) {
      const { index, maindata } = row;
      return {
        cells: row.items.length, ...(!row.checkAcheive() && { refusal: NOT_REACHED_YET }),
        // The server counts places from 1, one more than the bit: row 13 is sent as place 2 of
        // 630.
        send: () => Game.commander.msgAction.toGain(maindata.actionid, groupOf(index).id, index - groupOf(index).from + 1, GainKind.gain),
      };
    },
  },
});

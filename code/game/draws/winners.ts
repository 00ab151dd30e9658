import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { Followed } from '#game/data/Followed';
import type { LuckyListAction } from '#game/net/LuckyListAction';

export type Winner = LuckyListAction['infos'][number];

/** Lists of winners by their type, the newest first. A long one comes in parts and shows when it is whole. */
const lists = new Map<number, readonly Winner[]>();
const gathered = new Map<number, Winner[]>();
const followed = new Followed<number>();

/** The tree's hunt comes with several events: under whichever number the server tells the player's list, or everybody's, it is the same. */
const ofTree = [[124, 126, 128], [125, 127, 129]];
const listOf = (type: number): number => ofTree.find((group) => group.includes(type))?.[0] ?? type;

/** Most hunts and the wheel of May Day tell nothing by an empty list: the one before stands. */
const staysIfEmpty = (type: number): boolean => (type >= 110 && type <= 113) || (type >= 122 && type <= 136);

export function winners(type: number): readonly Winner[] {
  followed.read(listOf(type));
  return lists.get(listOf(type)) ?? [];
}

/** What a lost line has left of a list: the next one begins anew. */
export function forgetParts(): void {
  gathered.clear();
}

export function followWinners(): void {
  Common.evtMgr.listen(ModuleEvent.msgLuckyListAction, lists, ({ type, infos, isFinish }) => {
    const all = [...(gathered.get(type) ?? []), ...infos];
    gathered.set(type, isFinish ? [] : all);
    if (!isFinish || (!all.length && staysIfEmpty(type))) return;
    lists.set(listOf(type), all.reverse());
    followed.changed(listOf(type));
  });
}

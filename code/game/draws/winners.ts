import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { Followed } from '#game/data/Followed';
import type { LuckyListAction } from '#game/net/LuckyListAction';

export type Winner = LuckyListAction['infos'][number];

/** Lists of winners by their type, the newest first. A long one comes in parts and shows when it is whole. */
const lists = new Map<number, readonly Winner[]>();
const gathered = new Map<number, Winner[]>();
const followed = new Followed<number>();

/** The tree's hunt comes with several events, each with lists of its own: the player's, and everybody's. */
const ofTree = [[124, 126, 128], [125, 127, 129]];

/** The hunt of the week, the mountains and the sea, and the wheel of May Day tell nothing by an empty list: the one before stands. */
const staysIfEmpty: readonly number[] = [110, 111, 130, 131, 132, 133, 136];

/** Where a list was never told, that of another event with the same hunt stands for it. */
export function winners(type: number): readonly Winner[] {
  const types = [type, ...(ofTree.find((group) => group.includes(type)) ?? [])];
  for (const one of types) followed.read(one);
  return types.map((one) => lists.get(one)).find(Boolean) ?? [];
}

/** What a lost line has left of a list: the next one begins anew. */
export function forgetParts(): void {
  gathered.clear();
}

export function followWinners(): void {
  Common.evtMgr.listen(ModuleEvent.msgLuckyListAction, lists, ({ type, infos, isFinish }) => {
    const all = [...(gathered.get(type) ?? []), ...infos];
    gathered.set(type, isFinish ? [] : all);
    if (!isFinish || (!all.length && staysIfEmpty.includes(type))) return;
    lists.set(type, all.reverse());
    followed.changed(type);
  });
}

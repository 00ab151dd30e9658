import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { Followed } from '#game/data/Followed';
import type { LuckyListAction } from '#game/net/LuckyListAction';

export type Winner = LuckyListAction['infos'][number];

/** Lists of winners by their type, the newest first. A long one comes in parts and shows when it is whole. */
const lists = new Map<number, readonly Winner[]>();
const gathered = new Map<number, Winner[]>();
const followed = new Followed<number>();

export function winners(type: number): readonly Winner[] {
  followed.read(type);
  return lists.get(type) ?? [];
}

/** What a lost line has left of a list: the next one begins anew. */
export function forgetParts(): void {
  gathered.clear();
}

export function followWinners(): void {
  Common.evtMgr.listen(ModuleEvent.msgLuckyListAction, lists, ({ type, infos, isFinish }) => {
    const all = [...(gathered.get(type) ?? []), ...infos];
    gathered.set(type, isFinish ? [] : all);
    if (!isFinish) return;
    lists.set(type, all.reverse());
    followed.changed(type);
  });
}

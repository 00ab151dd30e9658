import { EventManager } from '#core/EventManager';
import type { EName } from '#core/EName';
import { TimerManager } from '#core/TimerManager';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { logicList } from '#game/logicList';
import { Logics } from '#game/Logics';
import { Item } from './Item';
import { Player } from './Player';

/** For tests: the game's registries with a role in them, its logics made, and the tables given. */
export function testGame(tables: Record<string, Record<number, object>> = {}): Player {
  Common.evtMgr = EventManager.Inst();
  Common.timMgr = TimerManager.Inst();
  Object.assign(Game, { jsons: tables, player: undefined });
  Logics.loadint(logicList);
  Game.player = new Player();
  return Game.player;
}

/** Puts an item of a type on, in its own place. */
export function wear(typeId: number): Item {
  const item = Item.fromTypeId(typeId);
  item.position = item.equipposition;
  Logics.itemLogic.itemEquip.container[item.position] = item;
  return item;
}

/** Notes what a notification brings from now on. */
export function heard<Args extends readonly unknown[]>(name: EName<Args>): Args[] {
  const calls: Args[] = [];
  Common.evtMgr.listen(name, calls, (...values: Args) => void calls.push(values));
  return calls;
}

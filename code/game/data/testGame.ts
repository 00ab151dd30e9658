import type { EName } from '#core/EName';
import { EventManager } from '#core/EventManager';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { logicList } from '#game/logicList';
import { Logics } from '#game/Logics';
import { joinCore } from '#game/main/core';
import { Player } from '#game/player/Player';

/** What the client asked of the server, and which shared screens it opened: name, then values. */
export const asked: unknown[][] = [];

/** Notes every call on any of its members but those that a test gives it. */
function recorder(): never {
  return new Proxy({} as Record<PropertyKey, unknown>, {
    get: (given, name) => given[name] ?? ((...values: unknown[]) => void asked.push([name, ...values])),
  }) as never;
}

/** For tests: the game's registries with a role in them, its logics made, and the tables given. */
export function testGame(tables: Record<string, Record<number, object>> = {}): Player {
  asked.length = 0;
  joinCore();
  // A bus of its own: the logics of an earlier test no longer hear anything.
  Common.evtMgr = new EventManager();
  endTimers();
  Common.dlgMgr = recorder();
  Common.moduleMgr = recorder();
  Object.assign(Game, {
    jsons: tables, player: undefined,
    // Whatever handler somebody speaks to.
    commander: new Proxy<Record<string | symbol, unknown>>({}, { get: (handlers, name) => (handlers[name] ??= recorder()) }),
    buyDirect: (...values: unknown[]) => void asked.push(['buyDirect', ...values]),
  });
  Logics.loadint(logicList);
  Game.player = new Player();
  return Game.player;
}

/** What an earlier test still waits for never comes. Managers go on. */
function endTimers(): void {
  const managers = new Set<unknown>(Object.values(Common));
  const { timMgr } = Common;
  for (const task of [...timMgr['tasks'], ...timMgr['frameTasks']]) if (!managers.has(task.caller)) task.deleted = true;
}

/** Opens functions to the player, in a part of the main screen where one is given. */
export function openFunctions(ids: readonly number[], field = 0): void {
  const rows = ids.map((id) => [id, { id, name: `Chức năng ${id}`, field, opentype: 1, openparam: 0 }]);
  Game.jsons.distribute = { ...Game.jsons.distribute, ...Object.fromEntries(rows) };
}

/** Puts an item of a type on, in its own place. */
export function wear(typeId: number): Item {
  const item = Item.fromTypeId(typeId);
  item.position = item.equipposition;
  Logics.itemLogic.itemEquip.put(item);
  return item;
}

/** Notes what a notification brings from now on. */
export function heard<Args extends readonly unknown[]>(name: EName<Args>): Args[] {
  const calls: Args[] = [];
  Common.evtMgr.listen<string, Args[]>(name, calls, (...values) => void calls.push(values as unknown as Args));
  return calls;
}

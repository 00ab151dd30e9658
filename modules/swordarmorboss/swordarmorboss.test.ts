/*
 * Plays the temple against the sandbox server, from opening layers by gear to killing a boss in
 * the ruins. All tests share one play, so the gear worn in the first still counts in the later
 * ones. Where a test needs a certain layer or strength, it spies on the getter or method and
 * restores it afterwards.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { bossType } from '#game/boss/bossReturn';
import type { LayerEntry } from '#game/boss/ui/BossHallBase';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ItemPosition } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { grownBosses, swordTemple } from '#sandbox/bossFamilies';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { SwordArmorBossView } from './ui/index';

const { module } = feature;
const [grown] = grownBosses;
let play: TestPlay;

// The level has to arrive before the feature opens. Flying is always allowed here, and reminders
// are silenced.
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  await play.until(() => Game.player.level === 300);
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  vi.spyOn(Logics.notifyLogic, 'showRemind').mockImplementation(() => undefined);
  play.open(feature);
});
afterAll(() => play.stop());

// A ruins boss has two ids. The table row's id is used to find, enter and check him, while his
// power and the monster in the room go by the grown id, for which the module has no row. The six
// pieces of gear go into consecutive places, starting at the wristbands.
test('gear opens layer after layer; in the ruins another boss stands in the place of the row\'s', async () => {
  expect(module.top).toBe(1);
  const { bag } = play.there;
  for (let place = ItemPosition.ITEMPOSITION_WRISTBANDS; place < ItemPosition.ITEMPOSITION_WRISTBANDS + 6; place++) {
    const type = gearType(place, 30);
    bag.give(type);
    bag.wear(bag.items.find((item) => item.type === type)!, place);
  }
  await play.until(() => module.top === swordTemple.length);
  await play.until(() => bossType(grown.row) === grown.id);
  expect([module.powerOf(module.getBossInfo(grown.row)!), module.getBossInfo(grown.id)]).toEqual([
    Logics.fightBossLogic.getBossFightbPower(grown.id),
    undefined,
  ]);
  module.toFight(grown.row);
  await play.until(() => play.there.room?.id === swordTemple.at(-1)!.map);
  // The map is set by hand, and the module is told of the change directly.
  Object.assign(Logics.mapLogic, { mapId: swordTemple.at(-1)!.map });
  module.onMapChanged();
  const boss = play.there.room!.monsters.find(({ table }) => table.id === grown.id)!;
  // The blow waits until the boss has the player among his onlookers.
  await play.until(() => play.there.room!.onlookers(boss).includes(play.there));
  boss.hurt(boss.life, play.there);
  await play.until(() => !module.isAlive(module.getBossInfo(grown.row)!) && module.pilao === 1);
  expect(Logics.fightBossLogic.isFirstEnterMap).toBe(false);
});

// With layer 3 as the top, only the maps of layers 2 and 3 lead anywhere, each to its first boss;
// slice(1, 3) picks just these two.
test('a link of the chat leads to the first boss of the player\'s own layer or the one below, and nowhere else', () => {
  const entered = vi.spyOn(module, 'enterMap').mockReturnValue();
  const top = vi.spyOn(module, 'top', 'get').mockReturnValue(3);
  for (const { map } of swordTemple) Common.evtMgr.dispatch(ModuleEvent.flyBossMap, map, undefined);
  expect(entered.mock.calls).toEqual(swordTemple.slice(1, 3).map(({ bosses }) => [bosses[0].id]));
  top.mockRestore();
  entered.mockRestore();
});

// With reach held at 0, each open layer is expected to have a dot.
test('each open layer where the player can beat somebody has its dot, also far below his own', () => {
  Object.assign(Common, { tipsManager: { register() {}, unregister() {} } });
  vi.spyOn(Logics.fightBossLogic, 'reach').mockReturnValue(0);
  const page = stage.addChild(new SwordArmorBossView());
  expect((page.__listLayer.array as unknown as LayerEntry[]).filter(({ waits }) => waits).map(({ layer }) => layer)).toEqual(module.openLayers);
  page.destroy();
  // The paid assistant goes to all of them but those in the ruins, behind the fourteenth layer.
  module['recount']();
  // Turns the boss ids of each way of helping into their distinct layers. One way ends at layer
  // 14, the other goes on to 15.
  const ways = Object.values(Logics.commonLogic.helperBossArr).map((ids) => [...new Set(ids.map((id) => module.layerOf(module.getBossInfo(id)!)))]);
  expect(ways.map((layers) => Math.max(...layers)).sort((a, b) => a - b)).toEqual([14, 15]);
  vi.mocked(Logics.fightBossLogic.reach).mockRestore();
});

// Id 77 has no row among the grown bosses, so it resolves to 0, which is no boss, and is passed
// over. The copy taken before would reveal a change made in place.
test('a second id that no table knows changes nothing', () => {
  const before = { ...Logics.commonLogic.grownBosses };
  Common.evtMgr.dispatch(FightBossNotify.MONSTERINFO, [{ monsterId: 77, refreshTime: 1, killerId: 0, killerName: '' }]);
  expect(Logics.commonLogic.grownBosses).toEqual(before);
});

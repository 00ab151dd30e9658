/*
 * Plays the continents and the tower of the gods on one shared server: reaching a new continent,
 * privileges from tokens, the tower's stamina and its layers, and the way from boss to boss. The
 * tests run in order and build on each other; the tower test expects the level 230 that the first
 * one set. Flying is stubbed and windows are only noted by name, while the client's real modules
 * talk to the sandbox. Two tests also build a window or move the player by hand.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ItemPosition } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { godContinents, towerLayers } from '#sandbox/continents';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import * as towers from '#modules/shenjietower/index';
import { priceOf, revelations } from '#modules/shenqiequipment/making';
import { STAMINA_DEW } from '#game/boss/continents';
import * as feature from './index';
import { GodIslandDialog } from './ui/index';

countsBy('conditionalunlocking');

const { module } = feature;
const { module: tower } = towers;
const [first, second] = godContinents;
let play: TestPlay;
let opened: string[];

/**
 * Sets the map on the client alone and tells both modules, which would otherwise not notice the
 * change.
 */
function arrive(mapId: number): void {
  Object.assign(Logics.mapLogic, { mapId });
  module.onMapChanged();
  tower.onMapChanged();
}

/**
 * Gives an item, waits until it lies in the normal pack and then uses it. The effect is not
 * awaited, so callers must wait for it themselves.
 */
async function use(type: number, amount = 1): Promise<void> {
  play.cheat(`give ${type} ${amount}`);
  // A function, because the stack exists only after the gift has arrived; it is looked up again
  // for its id.
  const stack = () =>
    Object.values(Logics.itemLogic.itemPack.container).find(
      ({ itemTypeId, position }) => itemTypeId === type && position === ItemPosition.ITEMPOSITION_NORMALPACK,
    );
  await play.until(stack);
  Game.commander.msgAction.batchUse(stack()!.id, type, amount);
}

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 215');
  await play.until(() => Game.player.level === 215);
  // Flight is made possible from the start, so that no refusal of it gets in the way of entering a
  // map.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  vi.spyOn(Logics.fightBossLogic, 'reach').mockReturnValue(0);
  vi.spyOn(Logics.notifyLogic, 'showRemind').mockReturnValue(undefined);
  opened = [];
  // Windows are not built here; their names are collected, and the tower test later looks for the
  // exit window among them.
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void opened.push(name)) as never;
  play.open(feature);
  play.open(towers);
  // Both features must have had their first answer: full stamina for the tower and continent 1 for
  // the islands.
  await play.until(() => Logics.commonLogic.shenJTowerTili === 100 && Logics.commonLogic.divinityFlyLevel === 1);
});
afterAll(() => play.stop());

test('whoever fells the first boss of a continent reaches the next, which asks for something itself', async () => {
  const [, next] = [first, second].map(({ bosses }) => module.getBossInfo(bosses[0].id)!);
  expect(module.refusal(next)).toBe('Điều kiện chưa đạt, không thể vào!');
  const told = vi.spyOn(play.there, 'tip');
  // Goes round the module's own refusal, to see that the server refuses the second continent as
  // well.
  Game.commander.godIslandBoss.toFight(next.id);
  await play.until(() => told.mock.calls.length);
  await play.until(() => Logics.commonLogic.godIslandBossMapRecommend?.id === first.map);
  module.enterMap(first.bosses[0].id);
  await play.until(() => play.there.room?.id === first.map);
  play.cheat('slay');
  await play.until(() => module.curMapIndex === 1);
  expect(Logics.commonLogic.divinityDownLevel()).toBe(2);
  // One continent further, layer 2 is within reach (2 <= 1 + 1), so what still locks it is the
  // refusal of its own first boss.
  expect(module.lockOf(2)).toBeDefined();
  play.cheat('level 230');
  // Power is only pretended, and just long enough for the lock to open.
  const power = vi.spyOn(Game.player, 'fightPower', 'get').mockReturnValue(1e7);
  await play.until(() => module.lockOf(2) === undefined);
  power.mockRestore();
  await play.until(() => !Logics.commonLogic.godIslandBossRecommend);
  module.toLeave();
  await play.until(() => play.there.room?.id !== first.map);
});

test('a token brings its privilege once, and revelation gear reads it', async () => {
  // A row of the first rank that asks for another item as well; its price has a part with a purse
  // until the privilege is held.
  const free = revelations.rows().find(({ ranksheet, needotheritemnum }) => ranksheet === 1 && needotheritemnum)!;
  expect(priceOf(free, Logics.commonLogic.godPrivilege).some(({ purse }) => purse)).toBe(true);
  await use(STAMINA_DEW + 1);
  await play.until(() => module.ziyuanPricilege.length === 1);
  expect(priceOf(free, Logics.commonLogic.godPrivilege).some(({ purse }) => purse)).toBe(false);
  const told = vi.spyOn(play.there, 'tip').mockClear();
  await use(STAMINA_DEW + 1);
  await play.until(() => told.mock.calls.length);
  // The second token is refused and not used up, so it is still in the bag.
  expect(play.there.bag.count(STAMINA_DEW + 1)).toBe(1);
});

test('who has no stamina for the tower must leave it within 30 seconds, unless new stamina comes', async () => {
  const [small] = towerLayers[0].bosses;
  const rowOf = (layer: number) => tower.getBossInfo(towerLayers[layer].bosses[0].id);
  expect([tower.getShowLayerInfo(), tower.refusal(rowOf(1))]).toEqual([[1, 2], 'Cần: Cấp nhân vật đạt 240 (230/240)']);
  play.cheat('stamina 10');
  await play.until(() => Logics.commonLogic.shenJTowerTili === 10);
  tower.enterMap(small.id);
  await play.until(() => play.there.room?.id === towerLayers[0].map);
  arrive(towerLayers[0].map);
  expect(tower.leavesAtMs).toBe(0);
  // One blow fells the boss, which ends in the exit window being asked for.
  play.there.room!.monsters.find(({ table }) => table.id === small.id)!.hurt(1e9, play.there);
  await play.until(() => opened.includes('ShenjTowerExitDialog'));
  // leavesAtMs is a moment in server time, not a duration, so the current server time is taken
  // off; rounding absorbs the short delay.
  expect(Math.round((tower.leavesAtMs - Common.timMgr.serverTime) / 1000)).toBe(30);
  await use(STAMINA_DEW);
  await play.until(() => Logics.commonLogic.shenJTowerTili === 20 && tower.leavesAtMs === 0);
  // Too little for any boss there is no reason to go.
  play.cheat('stamina 5');
  await play.until(() => Logics.commonLogic.shenJTowerTili === 5);
  expect([tower.leavesAtMs, tower.waitingLayers()]).toEqual([0, []]);
  play.cheat('stamina 0');
  await play.until(() => tower.leavesAtMs > 0);
  // Past the client as well.
  const told = vi.spyOn(play.there, 'tip').mockClear();
  Game.commander.godIslandBoss.toFight(small.id);
  await play.until(() => told.mock.calls.length);
  expect(told).toHaveBeenCalledWith('Không đủ Thể Lực');
  const left = vi.spyOn(Game.commander.fightboss, 'toLeave');
  // One second more than the 30 that he may stay.
  play.host.world.skip(31_000);
  await play.until(() => left.mock.calls.length && play.there.room?.id !== towerLayers[0].map);
  expect(left).toHaveBeenCalledWith(true);
});

test('however many lands he has reached, they stand below the title of their window', () => {
  // The module is shared by all tests, so its value is put back at the end.
  const { curMapIndex } = module;
  // With 4 the window still opens on its first page and has the most to place: up to five
  // continents and the tower.
  module.curMapIndex = 4;
  const dialog = stage.addChild(new GodIslandDialog());
  const { y, height, scaleY } = dialog.__list;
  // The list is scaled to fit, so its lower edge is its y plus the scaled height.
  expect([y > 40, y + height * scaleY < dialog.__btnPri.y]).toEqual([true, true]);
  dialog.destroy();
  module.curMapIndex = curMapIndex;
});

test('only the highest open layer of the tower and the one below let the player in', async () => {
  arrive(1103);
  play.cheat('stamina 100');
  // Only the gates of the fourth layer count as unmet. That makes layer 3 the top one: 4 is shown
  // but closed, 3 and 2 are open, and 1 is already too low.
  const met = vi.spyOn(Logics.commonLogic, 'isCompeletVL').mockImplementation((id) => !towerLayers[3].gates.includes(id));
  expect([tower.top, tower.getShowLayerInfo(), [1, 2, 3, 4].map((layer) => tower.lockOf(layer) === undefined)]).toEqual([
    3,
    [2, 3, 4],
    [false, true, true, false],
  ]);
  met.mockReturnValue(true);
  // Once every gate is met the top moves to 4, and no closed layer is left to show above it.
  expect([tower.top, tower.getShowLayerInfo()]).toEqual([4, [3, 4]]);
});

test('on their map too the command of the gods leads from one boss to the next', () => {
  const [, next] = first.bosses;
  arrive(first.map);
  vi.spyOn(performance, 'now').mockReturnValue(1e9);
  // The flight itself is replaced; what counts is that the command gets the id of the next boss.
  const flown = vi.spyOn(Game.commander.godIslandBoss, 'toFight').mockReturnValue(undefined);
  module.toFight(next.id);
  expect(flown).toHaveBeenCalledWith(next.id);
  // This also lifts the spies set before all tests, so a test that needs them has to run earlier.
  vi.restoreAllMocks();
});

/*
 * Plays the armory against the sandbox server: its totals, wearing a better piece, a piece that
 * comes at its time, and a raise that is refused. One play serves all tests, and they build on
 * each other: the first leaves the armory and the sword at level 1 and the belt at 2, and the last
 * starts from there. Cheats give what is needed, and each change is awaited until the server's
 * answer has reached the client.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { growingType, materialOf } from '#sandbox/gearLines';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { module } from './index';
import { WuKuSystemView } from './ui/index';

countsBy('weaponstorageuplev', 'scabbardgirdleuplev', 'conditionalunlocking');

const { positions } = module;
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  // Level 61 is enough for the armory's first level but not for its second, which the last test
  // relies on.
  play.cheat('level 61');
  play.open({ module });
});
afterAll(() => play.stop());

const wears = async (rank: number): Promise<void> => {
  // The cheat is answered later, so the wait ends only when each place holds a piece of the wanted
  // rank.
  play.cheat(`gear wuku ${rank} 500`);
  await play.until(() => positions.every((place) => Logics.itemLogic.itemEquip.get(place)?.rank === rank));
};

test('six pieces are three sets; the armory raises them all, its sword and its belt add their own', async () => {
  await wears(1);
  const pieces = (): number => positions.reduce((sum, place) => sum + Logics.itemLogic.itemEquip.get(place)!.atk, 0);
  const before = pieces();
  const atk = (): number => module.totals[0].atk;
  // Six pieces of one rank make three sets, and each adds 500 over the sum of the pieces.
  expect(atk() - before).toBe(3 * 500);
  module.raise('level');
  await play.until(() => module.level('level') === 1);
  expect(pieces()).toBeCloseTo(before * 1.05);
  module.raise('sword');
  module.raise('belt');
  await play.until(() => module.level('sword') === 1 && module.level('belt') === 1);
  // The pieces have grown by 5 percent with the armory's first level, the sets still give 1500,
  // and the first levels of sword and belt add 300 and 50 together.
  expect(atk()).toBeCloseTo(before * 1.05 + 1500 + 300 + 50);
  // The new level has answered the press: the next one counts at once.
  const raisedAt = performance.now();
  module.raise('belt');
  // The wait also ends after five seconds, so that a lost press fails at the check below, which
  // then shows the level reached.
  await play.until(() => module.level('belt') === 2 || performance.now() - raisedAt > 5000);
  expect(module.level('belt')).toBe(2);
});

test('a press on a place puts on the better piece from the pack, and a new piece opens the armory', async () => {
  // The page registers tips on its pictures as it is drawn, so an empty manager must be there
  // before it is made.
  Object.assign(Common, { tipsManager: { register() {}, unregister() {}, refresh() {} } });
  const better = growingType(positions[0], 'isWuKuEquip', 2);
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  stage.pressedAtMs = frames.time;
  play.cheat(`give ${better} 1`);
  await play.until(() => Logics.itemLogic.itemPack.countOf(better) === 1);
  const page = stage.addChild(new WuKuSystemView());
  page.__item1.event(Events.click);
  await play.until(() => Logics.itemLogic.itemEquip.get(positions[0])?.rank === 2 && opened.mock.calls.length);
  // The place just filled is passed along with the call, so the armory knows where the new piece
  // sits.
  expect(opened.mock.lastCall).toEqual([F.WUKUSYSTEM, { page: F.WUKUSYSTEM, data: { justWorn: positions[0] } }, false]);
  expect(Logics.itemLogic.itemPack.countOf(better)).toBe(0);
  page.destroy();
});

test('a piece that comes at its time is told before', async () => {
  play.cheat('armoryfall 2');
  const told = (): { itemType: number } | undefined => Logics.commonLogic.wuKuEquipDownInfo[positions[1]] as never;
  await play.until(() => told() !== undefined);
  expect([told()!.itemType, Logics.commonLogic.downEquipPositionStatus[positions[1]]]).toEqual([growingType(positions[1], 'isWuKuEquip', 2), 1]);
  // It also comes to whoever has lost the line meanwhile.
  await play.reconnect();
  // The server's clock is moved on, so that the piece falls due without a real wait.
  play.there.world.skip(3_600_000);
  await play.until(() => Logics.itemLogic.getItemByType(growingType(positions[1], 'isWuKuEquip', 2)));
});

test('the next level waits for the role, here and on the server; the price is not taken', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const held = (): number => Logics.itemLogic.itemPack.countOf(materialOf('isWuKuEquip', 1));
  const before = held();
  module.raise('level');
  // The role stands at 61 and the next level asks for 65, so the module refuses by itself and
  // sends nothing.
  expect(String(told.mock.calls.flat())).toContain('Cấp nhân vật đạt 65');
  // Sent past the module's own check, so that the server has to refuse as well.
  Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_WeaponStorageUpLev);
  module.raise('sword');
  // The sword is raised after that request, so once its new level is here the refused one should
  // have been dealt with too. The armory is still at 1, and the 5 materials gone are the sword's
  // price alone.
  await play.until(() => module.level('sword') === 2);
  expect([module.level('level'), before - held()]).toEqual([1, 5]);
});

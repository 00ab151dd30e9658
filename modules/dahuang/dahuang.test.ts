/*
 * Plays the wilderness against a running test server, mostly with the client's module on one side
 * and the player on the server, play.there, on the other. All tests share one play and run in
 * order: the hour, the gear, the map and the fallen bosses of one are the start of the next.
 * Cheats and the clock change the server's side, and until waits for the client to learn of it.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import type { BossEntry, LayerEntry } from '#game/boss/ui/BossHallBase';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { WorldEvent } from '#game/WorldEvent';
import * as loong from '#modules/dahuangloong/index';
import { DaHuangLoongView } from '#modules/dahuangloong/ui/index';
import * as world from '#modules/dahuangworld/index';
import * as overlord from '#modules/overlordequip/index';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { wildLands } from '#sandbox/wilderness';
import * as feature from './index';

countsBy('conditionalunlocking');

const { module } = feature;
const HOUR = 3_600_000;
const [canyon, mountains, summit] = wildLands;
let play: TestPlay;

/** Puts the clock forward to an hour and minute of the server's day. */
const clock = (hour: number, minute = 0): void => {
  const { world } = play.host;
  const at = hour * HOUR + minute * 60_000;
  // The clock only goes forward: from 12:00 to 8:59 the difference is -3 h 1 min, and with a day
  // added it skips 20 h 59 min into the next morning. The remainder keeps a later hour of the same
  // day from skipping a whole day more.
  world.skip((at - world.dayTimeMs + 24 * HOUR) % (24 * HOUR));
};
const refusalOf = (family: typeof module | typeof loong.module, id: number): unknown => family.refusal(family.getBossInfo(id));

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  await play.until(() => Game.player.level === 300);
  // Flying is allowed without conditions, so no refusal can come from there.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  // With 0 no boss counts as too strong; a later test changes this answer for a moment.
  vi.spyOn(Logics.fightBossLogic, 'reach').mockReturnValue(0);
  play.open(overlord);
  play.open(feature);
  play.open(loong);
});
afterAll(() => play.stop());

test('it is closed until nine: the player reads it, and the server keeps to it', async () => {
  clock(8, 59);
  await play.until(() => refusalOf(module, canyon.bosses[0].id) === '9h sáng đến 1h hôm sau mở');
  const told = vi.spyOn(play.there, 'tip');
  // Sent past the module, which would refuse by itself, so that the server's own refusal is seen:
  // a tip, and no way into the canyon.
  Game.commander.fightboss.toFight(canyon.bosses[0].id);
  await play.until(() => told.mock.calls.length);
  expect(play.there.room?.id).not.toBe(canyon.map);
  expect(module.living()).toEqual([]);
  clock(9);
  await play.until(() => refusalOf(module, canyon.bosses[0].id) === undefined);
  // Now the module's own way is taken, and the player stays in the canyon for the tests that
  // follow.
  module.toFight(canyon.bosses[0].id);
  await play.until(() => play.there.room?.id === canyon.map);
});

test('Bá Thể opens the mountains and decides whom the player is led to', async () => {
  // It is past nine and all bosses live, but without Bá Thể only the first one is offered.
  expect(module.living().map(({ id }) => id)).toEqual([canyon.bosses[0].id]);
  expect(refusalOf(loong.module, mountains.bosses[0].id)).toBe('Tr.Bị Bá Vương đạt Điểm Bá Thể 600 sẽ mở');
  play.cheat('gear overlord 1');
  play.cheat('bati 10');
  await play.until(() => module.living().length === canyon.bosses.length);
  // Who is too strong for him calls him too, but has no dot.
  const reach = vi.mocked(Logics.fightBossLogic.reach).mockReturnValue(2);
  // At 2 every boss is still listed as living, yet no layer is marked as waiting.
  expect([module.living().length, module.waitingLayers()]).toEqual([canyon.bosses.length, []]);
  reach.mockReturnValue(0);
  expect(refusalOf(loong.module, mountains.bosses[0].id)).toBeUndefined();
});

// Two lands share this view, so the first layer chosen must be the mountains and not the summit.
test('the mountains open at their first map, and there at the greatest boss who lives', () => {
  Object.assign(Common, { tipsManager: { register() {}, unregister() {} } });
  const { module: family } = loong;
  const greatest = mountains.bosses.at(-1)!.id;
  // Everyone but the greatest lives, so the choice falls on the one before him; with nobody alive
  // it falls back to the first boss.
  const lives = vi.spyOn(family, 'isAlive').mockImplementation(({ id }) => id !== greatest);
  const inView = (): unknown[] => {
    // The choice is made as the view opens, so each look needs a new view, removed again
    // afterwards.
    const page = stage.addChild(new DaHuangLoongView());
    const seen = [(page.__listLayer.selectedItem as unknown as LayerEntry).layer, (page.__listBoss.selectedItem as unknown as BossEntry).row.id];
    page.destroy();
    return seen;
  };
  expect(inView()).toEqual([mountains.map, mountains.bosses.at(-2)!.id]);
  lives.mockReturnValue(false);
  expect(inView()).toEqual([mountains.map, mountains.bosses[0].id]);
  lives.mockRestore();
  // Whoever is in view, the way there leads to the first of the chosen map.
  const enter = vi.spyOn(family, 'enterMap').mockReturnValue();
  const page = stage.addChild(new DaHuangLoongView());
  // The fourth boss is chosen, but the button still leads to the first of the mountains; after the
  // second layer is chosen, to the first of the summit.
  page.__listBoss.selectedIndex = 3;
  page.__btnEnter.event(Events.click);
  page.__listLayer.selectedIndex = 1;
  page.__btnEnter.event(Events.click);
  page.destroy();
  expect(enter.mock.calls).toEqual([[mountains.bosses[0].id], [summit.bosses[0].id]]);
  enter.mockRestore();
});

// The player's Bá Thể from the earlier cheats is enough for the canyon's first boss but not for
// the summit's seventh.
test('every fourth blow stuns who has too little Bá Thể, and nobody else', () => {
  const { there } = play;
  const [weak, strong] = [canyon.bosses[0].id, summit.bosses[6].id].map((type) =>
    there.room!.addMonster({ type, column: there.column, row: there.row, radius: 0 }),
  );
  const stuns = vi.spyOn(there, 'setStatus');
  // Full life, so that he outlasts all fourteen blows.
  there.setLife(there.strength.life);
  for (let i = 0; i < 7; i++) there.hurt(1, weak);
  expect(stuns).not.toHaveBeenCalled();
  for (let i = 0; i < 7; i++) there.hurt(1, strong);
  // One stun in seven blows is the fourth. If the weaker boss's blows counted too, these would be
  // the eighth to the fourteenth, and both the eighth and the twelfth would stun.
  expect(stuns.mock.calls).toEqual([[3, { keepMs: 3000 }]]);
});

test('each fallen guard is one less for today, on the panel of every land', async () => {
  const { there } = play;
  // Needs the player to be in the canyon still, where the second test left him.
  const guard = there.room!.monsters.find(({ table }) => table.id === canyon.guard.id)!;
  // The count is read from the mountains' panel first and from the canyon's after the kill, since
  // both lands show the same one.
  await play.until(() => loong.module.form.panel!.note!() === 'Số lượng Hộ Vệ còn lại: 30\nKhiêu Chiến Hộ Vệ Hôm nay 0/30');
  guard.hurt(1e9, there);
  await play.until(() => module.form.panel!.note!() === 'Số lượng Hộ Vệ còn lại: 29\nKhiêu Chiến Hộ Vệ Hôm nay 1/30');
  clock(0, 5);
  // The client's midnight is set off by hand; skipping the server's clock alone is not relied on
  // for it.
  Logics.execute(WorldEvent.midNight);
  await play.until(() => module.form.panel!.note!().startsWith('Số lượng Hộ Vệ còn lại: 30'));
  // Back to midday, well within the opening hours, for the tests to come.
  clock(12);
});

test('a kill brings a prize once, and a full pack keeps the task', async () => {
  play.cheat('slay');
  await play.answered();
  // The client asks for its tasks only on a boss map, and its map id was overwritten at the start,
  // so the answer is forced while the kill is reported.
  const stands = vi.spyOn(Logics.mapLogic, 'isDaHuangBossMap').mockReturnValue(true);
  Common.evtMgr.dispatch(ModuleEvent.actor_kill, play.there.id, 0);
  await play.until(() => module.claimable.length === 3);
  stands.mockRestore();
  const [{ id }] = module.claimable;
  const { bag } = play.there;
  // With no room in the pack the request is answered but nothing is handed out, and all three
  // tasks can still be claimed.
  const room = vi.spyOn(bag, 'fits').mockReturnValue(false);
  const award = vi.spyOn(bag, 'award');
  Game.commander.msgAction.toTaskAward(id);
  await play.answered();
  expect([award.mock.calls.length, module.claimable.length]).toEqual([0, 3]);
  room.mockRestore();
  Game.commander.msgAction.toTaskAward(id);
  // The same request goes out twice in a row; the wait after the count has dropped to 2 lets the
  // second be handled too, before the awards are counted.
  Game.commander.msgAction.toTaskAward(id);
  await play.until(() => module.claimable.length === 2);
  await play.answered();
  expect(award).toHaveBeenCalledTimes(1);
  // Tasks already taken are sorted to the end, so the last line is the one just claimed.
  expect(module.taskLines().at(-1)!.parts[0].isGone).toBe(true);
});

test('a boss that drops nothing good enough for the worn gear stands there in grey, and leads nobody', async () => {
  // Ten minutes and a second later the bosses felled in the test before are all back.
  play.host.world.skip(601_000);
  await play.until(() => module.living().length === canyon.bosses.length);
  play.cheat('gear overlord 6');
  await play.until(() => module.living().length === 0);
  const [row] = module.rows;
  // No drop is a remark and not a refusal: the row says so, yet the player may still go there.
  expect([module.form.needs!(row), refusalOf(module, row.id)]).toEqual(['Không có quà rơi', undefined]);
  // Watches what falls in the room, to check that the boss's first item, the id before the star in
  // its list, is not among it.
  const drops = vi.spyOn(play.there.room!, 'drop');
  play.cheat('slay');
  await play.until(() => !module.isAlive(row));
  // The guards leave theirs.
  expect(drops.mock.calls.map(([, type]) => type)).not.toContain(Number(row.items?.split('*')[0]));
});

test('the way to the canyon leads to any tab of the wilderness that is open', () => {
  const opened = vi.fn();
  Object.assign(Common.dlgMgr, { openByName: opened });
  play.open(world);
  // Two of the three functions count as closed. Without a tab the canyon's own page is still
  // named, the open mountains get theirs, and the closed LEGENDARYLORD opens nothing: three tries,
  // two calls.
  const isOpen = vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockImplementation((fun) => fun !== F.DAHUANG && fun !== F.LEGENDARYLORD);
  for (const tab of [undefined, F.DAHUANG_LOONG, F.LEGENDARYLORD]) DialogUtils.openDialogBySystmeId(F.DAHUANG, tab);
  expect(opened.mock.calls.map(([, , data]) => data)).toEqual([{ page: F.DAHUANG }, { page: F.DAHUANG_LOONG }]);
  isOpen.mockRestore();
});

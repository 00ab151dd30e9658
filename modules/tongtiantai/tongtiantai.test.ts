/*
 * Plays the tower with two clients, the player under test and nam, who founds the team and leads
 * it. The tests share one session and build on each other: the first clears floor 1 and uses one
 * of three tries, so the second begins on floor 2 with two left. The last two need no second
 * client and replace the clock or the team's command with spies that they restore.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { teamFor } from '#game/dungeon/dungeonTables';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Commands } from '#game/net/Commands';
import { TeamRequest } from '#game/net/commands/teamActs';
import { WorldEvent } from '#game/WorldEvent';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { TOWER } from './tower';
import { TongTianTaiTeamComDialog, type TongTianTaiTeamComRender, TongTianTaiTeamDialog } from './ui';

const { module } = feature;
let play: TestPlay;
let nam: TestClient;
const opened: string[] = [];
const icon = { isShow: false };
/**
 * Writes a command as nam: one byte for the act, then each value as a 64-bit integer.
 */
const ask = (command: number, act: number, ...values: number[]): void => nam.write(command, (packet) => {
  packet.writeByte(act);
  for (const value of values) packet.writeInt64(value);
});

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  await play.until(() => Game.player.level === 60);
  // Replaces the map checks: flying is allowed, and the player counts as outside the tower until a
  // test says otherwise through a spy.
  Object.assign(Logics.mapLogic, {
    isCanFly: () => true,
    flyRefusal() {},
    cancelAutoRun() {},
    timeOverSuccussMap: () => false,
    isInTongTianTaiMap: () => false,
  });
  // The same icon object is handed out for each registration, so the tests can read from it
  // whether the icon is shown.
  Object.assign(Logics.mainScreenLogic, { registerIcon: () => icon, getRegisterNotifyData: () => undefined });
  // No window is really opened; its name is noted, and the first test waits for the team's room to
  // appear among the names.
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void opened.push(name)) as never;
  play.open(feature);
  nam = await TestClient.play(play.host.url, 'nam');
  play.host.world.cheat(play.host.world.players.get(nam.role.id)!, 'level 60');
  await play.answered();
});
afterAll(() => play.stop());

test('an invitation waits for its time; who accepts climbs along, and the floor is his too', async () => {
  // The card is only recorded. Its accept callback is called by hand further down, in place of a
  // press.
  const card = vi.spyOn(Logics.teamUpLogic, 'showInvitation').mockReturnValue();
  ask(Commands.MSG_TEAM, TeamRequest.found, teamFor(TOWER, 1));
  ask(Commands.MSG_TEAM, TeamRequest.invite, Game.player.id);
  await play.until(() => icon.isShow);
  expect(card.mock.calls.map(([{ userId }]) => userId)).toEqual([nam.role.id]);
  // Refusing everybody hides the icon at once, yet nam's invitation can still be accepted after
  // the refusal is withdrawn.
  module.refuseAll(true);
  expect(icon.isShow).toBe(false);
  module.refuseAll(false);
  card.mock.lastCall![1]!.accept!(nam.role.id);
  card.mockRestore();
  await play.until(() => module.myTeam && opened.includes('TongTianTaiTeamDialog'));
  // While nam leads, the player cannot enter floor 1 by himself, so the form answers with a text
  // instead of undefined.
  expect([module.isLed, icon.isShow, typeof module.floors.form.refusal!(1)]).toEqual([true, true, 'string']);
  const room = stage.addChild(new TongTianTaiTeamDialog());
  // For a follower this press sends his readiness. Nam starts the dungeon only after the team
  // logic shows it.
  room.__btngo.event(Events.click);
  await play.until(() => Logics.teamUpLogic.isReady);
  room.destroy();
  ask(Commands.MSG_DUPLICATE, 1, TOWER, 1);
  await play.until(() => Logics.commonduplicateLogic.isRunning);
  play.cheat('win');
  // One win with the team clears the floor and costs one of the three tries, which leaves 2.
  await play.until(() => module.floors.cleared === 1 && module.left === 2);
  Game.commander.duplicate.toExit();
  await play.until(() => !play.there.room?.copy);
  Game.commander.team.leave();
  await play.until(() => !module.myTeam);
  // The next floor is open, the one above it is not.
  expect([2, 3].map((floor) => module['refusalOf'](floor) === undefined)).toEqual([true, false]);
});

test('three tries a day, whatever comes of them; a fourth is refused', async () => {
  const told = vi.spyOn(play.there, 'tip');
  const open = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  const isInside = vi.spyOn(Logics.mapLogic, 'isInTongTianTaiMap');
  // The first test has used one try, so these two runs bring the number from 2 to 1 and then to 0.
  for (const left of [1, 0]) {
    // Two quick presses use up one try.
    module.toFight(2);
    module.toFight(2);
    await play.until(() => play.there.room?.copy && Logics.commonduplicateLogic.isRunning);
    await play.answered();
    // The map check is a stub, so the module has to be told by hand that the player is inside, and
    // after the exit that he is outside again.
    isInside.mockReturnValue(true);
    module.onMapChanged();
    Game.commander.duplicate.toExit();
    await play.until(() => !play.there.room?.copy);
    isInside.mockReturnValue(false);
    module.onMapChanged();
    Logics.commonduplicateLogic.execute(WorldEvent.onMapChanged, [1103, 0]);
    await play.until(() => module.left === left);
    await play.answered();
  }
  // He finds the tower open again while he has tries.
  expect(open.mock.calls.map(([fun]) => fun)).toEqual([F.TONGTIANTAIMAIN]);
  // With no tries left, this request must be answered with a tip and must not start a dungeon.
  module.floors.enter(2);
  await play.until(() => told.mock.calls.length === 1);
  // The tip must be the same text as the form's own refusal, and a copy of 0 shows that he stayed
  // outside.
  expect([module.floors.form.refusal!(2), play.there.room?.copy]).toEqual([told.mock.calls[0][0], 0]);
});

test('an invitation that is sent anew has its whole time', () => {
  const now = vi.spyOn(Common.timMgr, 'serverTime', 'get');
  // Timers are caught instead of started, so that their callbacks can be run by hand below.
  const later = vi.spyOn(Common.timMgr, 'setTimeout').mockReturnValue(0);
  // The same player 5 invites at 1000 ms and again at 31,000 ms; with 40 seconds each, the ends
  // are 41,000 and 71,000.
  const ends = [1000, 31_000].map((ms) => {
    now.mockReturnValue(ms);
    Logics.teamUpLogic.onInviteMember(`5|mai|60|${teamFor(TOWER, 1)}`);
    return module.invitedUntil(5);
  });
  // The end of the first one's time is not its own.
  const stays = later.mock.calls.filter(([owner]) => owner === module).map(([, end]) => {
    (end as () => void)();
    return Logics.teamUpLogic.memberInfo.has(5);
  });
  for (const spy of [now, later]) spy.mockRestore();
  // The first timer finds a newer invitation from player 5 and leaves it alone, hence true; the
  // second removes it, hence false.
  expect([ends, stays]).toEqual([[41_000, 71_000], [true, false]]);
});

test('who was invited can be invited again once the window has been closed', () => {
  const invite = vi.spyOn(Game.commander.team, 'toInviteMember').mockReturnValue();
  const { xianmengMember } = Logics.commonLogic;
  const one = { id: 77, name: 'Mai', online: 1, hasTeam: 0, level: 1600, fightPower: 5, realm: 1 };
  Logics.commonLogic.xianmengMember = { 77: one } as never;
  // Both rounds build a new window. Its onEnable empties the set of those already asked, so the
  // button is there again although the first round hid it.
  const offers = [1, 2].map(() => {
    const window = stage.addChild(new TongTianTaiTeamComDialog());
    // The list is drawn with the frames, so some time has to pass before its first cell can be
    // read.
    frames.step(50);
    const button = (window.__list.getCell(0) as TongTianTaiTeamComRender).__btn;
    const wasThere = button.visible;
    button.event(Events.click);
    const isThere = button.visible;
    window.destroy();
    return [wasThere, isThere];
  });
  Logics.commonLogic.xianmengMember = xianmengMember;
  expect([offers, invite.mock.calls]).toEqual([[[true, false], [true, false]], [[77], [77]]]);
  invite.mockRestore();
});

/*
 * Exercises the team state that TeamUpLogic keeps and the windows that read it, with the commands
 * to the server stubbed. Before each test a new logic becomes the shared one and is told of a
 * login. News then reaches it either by a direct call of its handler or as an encoded body
 * dispatched as onTeamUpInfo. Results are read from the logic, from window texts and from the
 * names gathered in `opened`. The player is 6 unless a test changes `self`, and the sample team
 * has 5 as its captain. The last two tests turn to the calls for help that Logics.teamLogic holds
 * and TeamHelpDialog lists.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { setLogic } from '#game/net/testClient';
import { XByteArray } from '#game/net/XByteArray';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { DungeonTeamStringTable as T } from './DungeonTeamStringTable';
import { TeamUpLogic } from './TeamUpLogic';
import { DungeonTeamDialog } from './ui/DungeonTeamDialog';
import { TeamHelpDialog } from './ui/TeamHelpDialog';
import { TeamInviteView } from './ui/TeamInviteView';

const TOWER = 131160;
let logic: TeamUpLogic;
const opened: unknown[] = [];
/**
 * Read anew at each access of Game.player.id, so a test can become another player halfway.
 * beforeEach does not reset it: a test that changes it has to put 6 back.
 */
let self = 6;
beforeEach(() => {
  testScreens();
  logic = new TeamUpLogic();
  setLogic('teamUpLogic', logic);
  opened.length = 0;
  Object.assign(Game.commander, { team: { queryTeam() {} } });
  Common.moduleMgr.getScreen = () => undefined;
  // Keeps just the second argument, the window's name, so openByName('teamup',
  // 'DungeonTeamDialog') leaves 'DungeonTeamDialog'.
  Common.dlgMgr.openByName = ((...screen: unknown[]) => void opened.push(screen[1])) as never;
  // Type 19 stands for a feature with a team window of its own, any other type for one without.
  vi.spyOn(Logics.commonduplicateLogic, 'formOf').mockImplementation((type) => (type === 19 ? { team: TOWER } : undefined));
  vi.spyOn(Game.player, 'id', 'get').mockImplementation(() => self);
  // Comes last, so that whatever the login sets off finds the stubs in place.
  logic.execute(WorldEvent.loginOk, []);
});
// This undoes the spies; what was assigned to Common and Game.commander stays until the next
// beforeEach writes it again.
afterEach(() => void vi.restoreAllMocks());

/**
 * Plays the server: one byte for the act, then eight for each value, so tells(14, 6, 2) makes 17
 * bytes. Writing leaves the position at the end, hence the return to 0 before the logic reads it.
 */
function tells(act: number, ...values: number[]): void {
  const body = new XByteArray();
  body.writeByte(act);
  for (const value of values) body.writeInt64(value);
  body.pos = 0;
  Common.evtMgr.dispatch(ModuleEvent.onTeamUpInfo, body);
}
const member = (id: number) => ({ id, status: 0, name: '', level: 1, prof: 1 });
/**
 * The type is packed into the team's number: team(20) has 200000001. Its three members fill all
 * three places.
 */
const team = (type: number) => ({ captainId: 5, teamType: 10_000_000 * type + 1, places: 3, memberInfos: [member(5), member(6), member(7)] });

test('a team for a dungeon gets ready, loses a member, and ends with its captain', () => {
  // The parts are captain, name, level and team type, as the next line checks.
  logic.onInviteMember('5|x|120|3');
  expect(logic.memberInfo.get(5)).toEqual({ userId: 5, name: 'x', level: 120, teamType: 3 });
  logic.onQueryTeamUpInfo(team(20));
  const window = new DungeonTeamDialog();
  window.showDialog();
  // Member 6 gets status 2, then member 7 goes. Two of three places remain taken, hence '2/3', and
  // the button has the label of a member who is ready, because the player is 6 and not the
  // captain.
  tells(14, 6, 2);
  tells(4, 99, 7);
  expect(logic.teamUpInfo?.memberInfos.map(({ id, status }) => [id, status])).toEqual([[5, 0], [6, 2]]);
  expect([window.__txtStage.text, window.__btnGo.label]).toEqual([expect.stringContaining('2/3'), T.READY[1]]);
  // 5 is the captain, so his going ends the team for everybody, and the invitation taken in at the
  // start goes with it.
  tells(4, 99, 5);
  expect([logic.teamUpInfo, logic.memberInfo.size]).toEqual([null, 0]);
});

test('an invitation that he has answered no longer waits, whatever he has said', () => {
  const accept = vi.fn();
  Object.assign(Game.commander, { team: { queryTeam() {}, acceptJoinTeam: accept } });
  const waits = ['__btnRefuse', '__btnAgree'].map((button) => {
    // AskCard drops a press within 500 ms of the last one, and that time is shared by all cards.
    // Without this step the second round's press would do nothing.
    frames.step(600);
    logic.onInviteMember('5|x|120|3');
    const card = Game.tipsSprite.addChild(Object.assign(new TeamInviteView(), { invitation: logic.memberInfo.get(5) }));
    card[button as '__btnAgree'].event('click');
    return [logic.memberInfo.size, accept.mock.calls.length];
  });
  // Each pair has the invitations left and the acceptances sent so far: refusing sends none,
  // agreeing sends one.
  expect(waits).toEqual([[0, 0], [0, 1]]);
});

test('whoever leaves a team, or is sent away, has none any more; only the latter has to be told', () => {
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  Object.assign(Game.commander, { team: { queryTeam() {}, leave() {} } });
  logic.onQueryTeamUpInfo(team(19));
  // He has asked to leave, so the news that 6 is gone ends the team without a tip.
  logic.leave();
  tells(4, 99, 6);
  expect([logic.teamUpInfo, tips.mock.calls]).toEqual([null, []]);
  logic.onQueryTeamUpInfo(team(19));
  // The line is lost before that has arrived.
  logic.leave();
  // The new login makes the logic forget the leave that was asked for. When 6 is removed after it,
  // that counts as being sent away, and the tip appears once.
  logic.execute(WorldEvent.loginOk, []);
  logic.onQueryTeamUpInfo(team(19));
  tells(4, 99, 6);
  expect([logic.teamUpInfo, tips.mock.calls]).toEqual([null, [[T.OVER]]]);
  // The others' team is no longer his.
  logic.onQueryTeamUpInfo(team(19));
  // Player 8 is not among members 5, 6 and 7, so the same answer now means that he has no team.
  self = 8;
  logic.onQueryTeamUpInfo(team(19));
  self = 6;
  expect(logic.teamUpInfo).toBeNull();
});

test('a new team shows its window, but not the one that a login finds, nor one whose feature has its own', () => {
  expect(opened).toEqual([]);
  // The first answer after the login in beforeEach: the team was there already, so nothing opens.
  logic.onQueryTeamUpInfo(team(19));
  expect(opened).toEqual([]);
  const open = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  logic.openTeam();
  expect(open.mock.calls[0][0]).toBe(TOWER);
  tells(6, 99);
  // The first answer brings a new team and opens the window; the second repeats the same team and
  // must not open it again.
  logic.onQueryTeamUpInfo(team(20));
  logic.onQueryTeamUpInfo(team(20));
  expect(opened).toEqual(['DungeonTeamDialog']);
  // A login that finds none.
  tells(6, 99);
  logic.execute(WorldEvent.loginOk, []);
  // The empty list is the login's answer. The team that follows is therefore new, and its window
  // is the second one opened.
  for (const memberInfos of [[], team(20).memberInfos]) logic.onQueryTeamUpInfo({ ...team(20), memberInfos });
  expect(opened).toHaveLength(2);
});

test('the list of those who call stays while the player helps one of them, and goes once he goes to help another, or nobody else calls', () => {
  const { teamLogic } = Logics;
  const call = (teamId: number) => ({ captainId: teamId, teamId, teamType: 0, name: '', sex: 1, mapId: 1, count: 1 });
  // Each round starts with calls from 7 and 8 while he helps 7. No change keeps the list; going
  // over to 8 closes it; so does the loss of 8's call, since only the team he already helps is
  // left.
  const stays = [{}, { teamPower: 8 }, { helpInfo: [call(7)] }].map((news) => {
    Object.assign(teamLogic, { helpInfo: [call(7), call(8)], teamPower: 7 });
    const list = new TeamHelpDialog();
    list.showDialog();
    Object.assign(teamLogic, news);
    Common.evtMgr.dispatch(ModuleEvent.helpChanged);
    // Read before destroy, which would take the window down in any case.
    const { isPopup } = list;
    list.destroy();
    return isPopup;
  });
  expect(stays).toEqual([true, false, false]);
});

test('a new call takes no place that the player has under his finger', () => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  const { teamLogic } = Logics;
  const list = new TeamHelpDialog();
  const callers = (): string[] => (list.__list.array as unknown as { name: string }[]).map(({ name }) => name);
  teamLogic.onHelpList([]);
  teamLogic.onEscortCalls([{ idUser: 1, idKey: 5, name: 'robbed', sex: 1, szrTargetName: '', fightPower: 1 }]);
  list.showDialog();
  pass(2000);
  teamLogic.onHelpList([{ captainId: 7, teamId: 7, teamType: 0, name: 'atBoss', sex: 1, mapId: 1, count: 1 }]);
  // The boss call came while the list was open, so it goes below the row already shown.
  expect(callers()).toEqual(['robbed', 'atBoss']);
  list.destroy();
  // Restoring the mocks does not bring back the real clock, so the test does it itself.
  vi.useRealTimers();
});

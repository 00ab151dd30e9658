/*
 * Tests the cards for requests and invitations and the troop window against the real teamUpModule,
 * with some of its proxy's calls replaced. comes plays a server message into the event manager,
 * cards collects the cards on the tips layer, and pass moves the faked clock on. The module is
 * shared by the tests, so what one of them changes is still there for the next.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { DialogUtils } from '#game/module/DialogUtils';
import { XByteArray } from '#game/net/XByteArray';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { TeamUpEName } from '../TeamUpEName';
import { Choice, TroopAct, userPart, userRecord } from '../TeamUpRecords';
import { teamUpModule } from '../TeampUpModule';
import { TeamUpDialog } from './TeamUpDialog';
import { TeamUpEnterView } from './TeamUpEnterView';
import { TeamUpInviteView } from './TeamUpInviteView';

/**
 * Nothing is sent; the recorded calls are what the tests compare. The first id is who would join,
 * the last is the leader: [7, agree, own] for a request, [own, refuse, 5] for an invitation.
 */
const answers = vi.spyOn(teamUpModule.proxy, 'userRequest').mockReturnValue();
const own = 1;

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens();
  Game.player.id = own;
  // Hands over the class at once in place of loading it, so a card is there as soon as its message
  // has been handled.
  Common.moduleMgr.getScreen = (_module, name, done) => (done as (screen: unknown) => void)(name === 'TeamUpInviteView' ? TeamUpInviteView : TeamUpEnterView);
  vi.spyOn(teamUpModule.proxy, 'queryMyTroopList').mockReturnValue();
  teamUpModule.initModule();
});
// mockClear forgets the calls but keeps the replacement.
beforeEach(() => answers.mockClear());
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

/** A list of one, as the server sends it. */
function comes(act: number, userId: number, isLeader = 0): void {
  const body = new XByteArray();
  body.writeByte(act);
  userPart.write(body, { flag: 1, entries: [userRecord.make({ userId, name: `Đạo hữu ${userId}`, isLeader })] });
  // Writing leaves the position at the end; the reader has to start at the act.
  body.pos = 0;
  Common.evtMgr.dispatch(TeamUpEName.onMsg, body);
}
const cards = (): TeamUpEnterView[] =>
  Array.from({ length: Game.tipsSprite.numChildren }, (_, i) => Game.tipsSprite.getChildAt(i)).filter((view) => view instanceof TeamUpEnterView);

test('each card answers for its own player, and refuses when his time is over; a closed one leaves him waiting', () => {
  comes(TroopAct.members, own, 1);
  // The three ask at 0, 1 and 2 seconds, and the clock then stands at 3. With ten seconds each,
  // player 7 has 7 left and player 9 has 9.
  for (const id of [7, 8, 9]) {
    comes(TroopAct.join, id);
    pass(1000);
  }
  const [first, second, third] = cards();
  expect([first, third].map(({ __txtAsk, __txtTime }) => [__txtAsk.text, __txtTime.text])).toEqual([
    ['Đạo hữu 7 muốn vào đội của bạn', 'Còn 7 giây'],
    ['Đạo hữu 9 muốn vào đội của bạn', 'Còn 9 giây'],
  ]);
  first.__btnAgree.event('click');
  // The next card comes where this one stood.
  second.__btnAgree.event('click');
  pass(500);
  second.__closeBtn.event('click');
  // Only the answer to 7 is there: the press on the second card came at once after the first and
  // did not count. Closing that card half a second later sent nothing, and one card is left in the
  // count.
  expect([answers.mock.calls, teamUpModule.joinRequestNum]).toEqual([[[7, Choice.agree, own]], 1]);
  // Asked again, the closed one comes back, and the open one stays alone.
  for (const id of [8, 9]) comes(TroopAct.join, id);
  expect(cards().map(({ person }) => person?.userId)).toEqual([9, 8]);
  pass(500);
  cards()[1].__closeBtn.event('click');
  comes(TroopAct.requests, 8);
  // This takes the clock to 3000 + 500 + 500 + 9000 = 13000 ms. Player 9, who first asked at 2000,
  // is refused by his card at 12000; player 8, whose card was closed, disappears without an
  // answer.
  pass(9000);
  const { requestJoinUserInfoMap, queryListInfo } = teamUpModule;
  expect([answers.mock.calls.slice(1), cards(), requestJoinUserInfoMap.size, queryListInfo.userListInfoArr]).toEqual([[[9, Choice.refuse, own]], [], 0, []]);
});

test('who has had enough of invitations refuses this one and sees no more', () => {
  comes(TroopAct.invite, 5);
  const [card] = cards();
  // The test raises the change event itself after setting the box.
  card.__select.selected = true;
  card.__select.event('change');
  comes(TroopAct.invite, 6);
  expect([answers.mock.calls, cards()]).toEqual([[[own, Choice.refuse, 5]], []]);
  // Put back for the tests that follow, or their invitations would bring no card.
  teamUpModule.showAllInvite = true;
});

test('questions end with a lost line', () => {
  comes(TroopAct.members, own, 1);
  comes(TroopAct.join, 7);
  comes(TroopAct.invite, 5);
  expect(cards()).toHaveLength(2);
  // A new login takes both cards away, and neither the request nor the invitation gets an answer.
  teamUpModule.execute(WorldEvent.loginOk, []);
  expect([cards(), answers.mock.calls]).toEqual([[], []]);
});

test('who presses twice founds a team and stays in it', () => {
  const { proxy } = teamUpModule;
  // The tests before have left a troop behind; without this the first press would leave it.
  teamUpModule.myTroopCreated = false;
  // The troop is there before the second press, so that press would leave it if hasPressed did not
  // hold it back.
  const asked = vi.spyOn(proxy, 'createTroop').mockImplementation(() => comes(TroopAct.members, own, 1));
  const left = vi.spyOn(proxy, 'exitTroop').mockReturnValue();
  vi.spyOn(proxy, 'queryTroopList').mockReturnValue();
  const dialog = Common.dlgMgr.open(TeamUpDialog);
  for (let i = 0; i < 2; i++) dialog.__btnTroop.event('click');
  expect([asked.mock.calls.length, left.mock.calls.length]).toEqual([1, 0]);
  // Longer than the 600 ms of QUICK_MS, so the next press counts and leaves the team.
  pass(1000);
  dialog.__btnTroop.event('click');
  expect(left).toHaveBeenCalledOnce();
  dialog.destroy();
});

test('a link that a companion has sent leads there from the window of the team, too', () => {
  // The target is not really opened; the test looks at what show was asked for.
  const shown = vi.spyOn(DialogUtils, 'show').mockReturnValue(undefined as never);
  const dialog = Common.dlgMgr.open(TeamUpDialog);
  dialog.__said.event(Events.link, `event:dlg,,${GameFunNumber.CROSSSERVER3v3}`);
  expect(shown.mock.calls).toEqual([[GameFunNumber.CROSSSERVER3v3, '0']]);
  dialog.destroy();
});

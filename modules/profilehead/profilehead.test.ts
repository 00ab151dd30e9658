/*
 * Plays the looks against a running server: raising, wearing, what other players see, and what is
 * known again after a reconnect. The tests share one session and depend on their order, as the
 * last expects the frame at level 2 and the chat frame in use, just as the first left them.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { otherBaseInfo, OtherPlayerAct, otherRequest } from '#game/net/OtherRecords';
import { headLooks } from '#game/ui/head/headLooks';
import { FriendAct, friendLooks, friendMessage, friendRecord } from '#modules/friends/FriendsRecords';
import { TestClient } from '#tests/play/TestClient';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import * as profilehead from './index';

countsBy('touxiang');

const { module } = profilehead;
const { heads } = module;
/**
 * The thousands of an id are its kind: 2 for frames, 3 for chat frames.
 */
const [FRAME, BUBBLE] = [2002, 3002];
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.open(profilehead);
  await play.answered();
});
afterAll(() => play.stop());

test('each level gives the same, and one of each kind is in use: others see it, also round what is said', async () => {
  const lan = await TestClient.play(play.host.url, 'Lan');
  await lan.seen(play.there.id);
  lan.send(Commands.MSG_FRIENDS, friendMessage, friendMessage.make({ act: FriendAct.add, value1: play.there.id }));
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => {});
  // Not owned yet, so wearing is refused with a tip.
  heads.wear(BUBBLE);
  expect(told).toHaveBeenCalledWith('Vui lòng kích hoạt trước');
  play.cheat('heads 20');
  await play.until(() => heads.canRaise(FRAME));
  // Taken before the raises, so that the gain in attack can be told from what the player had
  // already.
  const { strength } = play.there;
  // Each raise waits for its level before the next is asked for; the frame ends at level 2, the
  // chat frame at level 1.
  for (const [look, level] of [[FRAME, 1], [FRAME, 2], [BUBBLE, 1]]) {
    heads.raise(look);
    await play.until(() => heads.own(look)?.star === level);
  }
  const { atk = 0 } = headLooks.row(FRAME)!;
  const { attr1 = 0, attrnum1 = 0 } = headLooks.row(BUBBLE)!;
  // Gains grow with the level, so 3 is two levels of the frame and one of the chat frame; this
  // counts on both rows giving the same attack.
  expect([heads.total.atk, play.there.strength.atk - strength.atk, heads.total.getAttribute(attr1)]).toEqual([3 * atk, 3 * atk, attrnum1]);
  for (const look of [FRAME, BUBBLE]) heads.wear(look);
  await play.until(() => heads.isWorn(FRAME) && heads.isWorn(BUBBLE));
  const { commonLogic } = Logics;
  expect([commonLogic.headUnreal, commonLogic.headFrameUnreal, commonLogic.headBubbleUnreal]).toEqual([0, FRAME, BUBBLE]);
  // Wearing what is in use already brings a tip too.
  heads.wear(BUBBLE);
  expect(told).toHaveBeenCalledWith('Bạn đã ảo hóa');
  expect(play.there.looks).toMatchObject({ headframeunreal: FRAME, headbubbleunreal: BUBBLE });
  // His friends' lists, and whoever looks him up.
  expect(
    await lan.next(Commands.MSG_FRIENDSINFO, (body) => {
      // Read only to move on to the looks behind it. A frame of 0 becomes undefined, so it does
      // not pass for the awaited value.
      friendRecord.read(body);
      return friendLooks.read(body).headframeunreal || undefined;
    }),
  ).toBe(FRAME);
  lan.send(Commands.MSG_QUERYOTHER, otherRequest, otherRequest.make({ act: OtherPlayerAct.base, playerId: play.there.id }));
  expect(await lan.next(Commands.MSG_QUERYOTHER, (body) => (body.readUint8() === OtherPlayerAct.base ? otherBaseInfo.read(body).headFrame : undefined))).toBe(
    FRAME,
  );
  lan.close();
});

test('a table that names no price leaves it to the server, and no dot calls there', () => {
  const { row } = headLooks;
  // The real `row` was taken out before the spy replaced it; calling `headLooks.row` in here would
  // call the mock again without end.
  const shown = vi.spyOn(headLooks, 'row').mockImplementation((id) => ({ ...row.call(headLooks, id)!, item: undefined, num: undefined }));
  // One look is owned and 2001 is not: neither is refused, yet `canRaise` stays false, and that is
  // what lights the dot.
  expect([heads.raiseRefusal(BUBBLE), heads.raiseRefusal(2001), heads.canRaise(2001)]).toEqual([undefined, undefined, false]);
  shown.mockRestore();
});

test('what is in use is known again after a lost line; a look without a row is left out', async () => {
  // Cleared by hand, so that the value awaited below can only come from the answer after the
  // reconnect.
  Logics.commonLogic.headBubbleUnreal = 0;
  await play.reconnect();
  await play.until(() => heads.own(FRAME)?.star === 2 && Logics.commonLogic.headBubbleUnreal === BUBBLE);
  module.onQueryInfo([{ id: 9999, lev: 3 }], [9999, FRAME, BUBBLE]);
  expect([heads.own(9999), Logics.commonLogic.headUnreal]).toEqual([undefined, 0]);
});

/*
 * Plays the friends module against a running game host, with a second client, Lan, as the other
 * player. The first tests go through the server and wait for its answers; the later ones put
 * records and events straight on the event manager, where the lists change at once. All share one
 * module and its lists, so players left by one test are still there in the next, and the order
 * matters.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Channel } from '#game/chat/channels';
import { Common } from '#game/Common';
import { heard } from '#game/data/testGame';
import { Game } from '#game/Game';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { otherBaseInfo } from '#game/net/OtherRecords';
import { changeNameRequest } from '#game/net/UtilRecords';
import { XByteArray } from '#game/net/XByteArray';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { WorldEvent } from '#game/WorldEvent';
import { firstStranger } from '#sandbox/players/strangers';
import { beforeEach, test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { FriendInfo } from './FriendInfo';
import { FriendsEName } from './FriendsEName';
import { Wish } from './FriendsModule';
import { Added, FriendAct, friendMessage, friendRecord, Relation } from './FriendsRecords';
import { FriendsStringTable as T } from './FriendsStringTable';
import * as friends from './index';

const { module } = friends;
const { friend, enemy, blacklist, stranger, couple } = Relation;
let play: TestPlay;
/**
 * Replaced when Lan logs in again, so tests read her role afresh instead of keeping the client.
 */
let lan: TestClient;
const tips = vi.fn();
/**
 * Object keys are strings; they become numbers to compare with ids.
 */
const ids = (relation: number) => Object.keys(module.list(relation)!).map(Number);

beforeAll(async () => {
  play = await startPlay();
  lan = await TestClient.play(play.host.url, 'Lan');
  play.open(friends);
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(tips);
});

// Forgets the calls but keeps the replacement, so each test counts its own tips alone.
beforeEach(() => tips.mockClear());
afterAll(() => play.stop());

/** What the other player is told. */
const told = (act: number) => lan.next(Commands.MSG_FRIENDS, (body) => {
  const message = friendMessage.read(body);
  return message.act === act ? message : undefined;
});

/** A record as the server sends it. */
function arrives(values: Partial<ReturnType<typeof friendRecord.make>>): void {
  // Only the basic record is written, without looks, as older servers send it. Writing leaves the
  // position at the end, so it goes back to 0 before the body is read.
  const body = new XByteArray();
  friendRecord.write(body, friendRecord.make(values));
  body.pos = 0;
  Common.evtMgr.dispatch(FriendsEName.FriendsInfo, body);
}

test('two players become friends, see each other come and go, and part', async () => {
  const { id } = lan.role;
  // Without an id the name is used, and its capitals need not match: the friend comes back as 'Đạo
  // hữu Lan'.
  expect(module.addFriend(0, 'đạo hữu lan')).toBe(true);
  // The tip comes with the answer to the request, but the record only after the list has been
  // asked for, so both are waited for.
  await play.until(() => ids(friend).includes(id) && tips.mock.calls.length);
  expect([tips.mock.calls, Logics.commonLogic.friendsInfo[id]]).toEqual([
    [[T.added]],
    expect.objectContaining({ name: 'Đạo hữu Lan', online: 1 }),
  ]);
  expect(await told(FriendAct.add)).toMatchObject({ value1: Game.player.id, value2: Added.me, name: 'Mai' });

  lan.close();
  await play.until(() => !module.list(friend)![id].online);
  lan = await TestClient.play(play.host.url, 'Lan');
  await play.until(() => module.list(friend)![id].online);

  // A status word has three digits for the level. 1234 can therefore only arrive whole in a full
  // record, while 33 fits either way.
  for (const level of [33, 1234]) {
    play.host.world.players.get(id)!.setAttributes({ [PlayerAttrib.ATTRIB_LEV]: level });
    await play.until(() => module.list(friend)![id].level === level);
  }

  // A line did not reach him, and he is there again.
  Common.evtMgr.dispatch(ModuleEvent.chatUserOffline, module.list(friend)![id].name, 'chào');
  // The undelivered line marks him offline at once, though he is still connected; only a fresh
  // list puts that right.
  expect(module.list(friend)![id].online).toBe(0);
  module.askLists();
  await play.until(() => module.list(friend)![id].online);

  // The other one ends it.
  lan.send(Commands.MSG_FRIENDS, friendMessage, friendMessage.make({ act: FriendAct.remove, value1: Game.player.id, value2: friend }));
  await play.until(() => !ids(friend).length);
  // Who is on no other list is kept as a stranger in the same step that removes the friend, so no
  // further wait is needed.
  expect(ids(stranger)).toEqual([id]);
});

test('an enemy is banished, then forgiven', async () => {
  const { id } = lan.role;
  play.cheat('enemy');
  await play.until(() => ids(enemy).includes(id));
  Common.evtMgr.dispatch(ModuleEvent.friendsAddheimingdan, id);
  await play.until(() => ids(blacklist).includes(id));
  // The blacklist excludes every other relation, so the enemy entry must be gone as well.
  expect([ids(enemy), ids(stranger)]).toEqual([[], []]);
  Common.evtMgr.dispatch(ModuleEvent.friendsAddheimingdan, id);
  // The second wish is refused here, before anything is sent.
  expect(tips).toHaveBeenCalledExactlyOnceWith(T.alreadyBlocked);
  // Somebody on the blacklist is not added anew: his relation is changed to friend, which also
  // takes him off the blacklist.
  module.addFriend(id);
  await play.until(() => ids(friend).includes(id));
  expect(ids(blacklist)).toEqual([]);
  Common.evtMgr.dispatch(ModuleEvent.friendsRemove, id);
  await play.until(() => !ids(friend).length);
});

test('a new name reaches whoever knows him', async () => {
  const { id } = lan.role;
  play.cheat('enemy');
  await play.until(() => ids(enemy).includes(id));
  play.host.world.players.get(id)!.bag.give(SPECIALITEM.RENAMECARD);
  lan.send(Commands.MSG_CHANGENAME, changeNameRequest, { act: 1, itemType: SPECIALITEM.RENAMECARD, reserved: 0, name: 'Huệ' });
  // Only the end is compared, since names carry words in front, as in 'Đạo hữu Lan'.
  await play.until(() => module.list(enemy)![id].name.endsWith('Huệ'));
});

test('one of those who fill the guilds can be befriended, and does not hear what he is told', async () => {
  module.addFriend(firstStranger);
  await play.until(() => ids(friend).includes(firstStranger));
  // Listening starts before the whisper is sent, so the answer cannot be missed.
  const unheard = heard(ModuleEvent.chatUserOffline);
  Logics.messageLogic.sendMessage(Channel.whisper, firstStranger, 'chào');
  await play.until(() => unheard.length);
  // Logging in empties the lists and asks for them again, so the friend found afterwards has come
  // from the server.
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => ids(friend).includes(firstStranger));
  Common.evtMgr.dispatch(ModuleEvent.friendsRemove, firstStranger);
  // The next test fills the friend list to an exact number and needs it empty.
  await play.until(() => !ids(friend).length);
});

test('the 150th friend is the last, for enemies too, and nobody befriends himself', () => {
  // Requests are recorded but not sent, so accepted wishes leave the lists as they are.
  const ask = vi.spyOn(module.proxy, 'changeFriend').mockReturnValue();
  arrives({ id: 900, name: 'Kẻ thù', relationListType: enemy });
  // 101 is read as 1, a friend, which makes 149 friends.
  for (let i = 0; i < 149; i++) arrives({ id: 1000 + i, name: `Bạn ${i}`, relationListType: 101 });
  // With 149 there is still room: the enemy is accepted, while the player's own id, his own name
  // and an existing friend are each refused for their own reason.
  expect([module.addFriend(900), module.addFriend(Game.player.id), module.addFriend(0, 'Mai'), module.addFriend(1000)]).toEqual([true, false, false, false]);
  arrives({ id: 2000, name: 'Bạn cuối', relationListType: friend });
  // Now there are 150, and the full list is checked before anything else, so the same enemy is
  // refused.
  expect(module.addFriend(900)).toBe(false);
  expect(ask.mock.calls).toEqual([[900, friend]]);
  expect(tips.mock.calls.flat()).toEqual([T.notYourself, T.notYourself, T.alreadyFriend, T.listFull]);
  ask.mockRestore();
});

test('who is an enemy too does not become a stranger when the friendship ends', () => {
  // 900 is still an enemy from the test before, and becoming a friend does not take him off that
  // list.
  arrives({ id: 900, name: 'Kẻ thù', relationListType: friend });
  Common.evtMgr.dispatch(FriendsEName.FRIENDACT_DEL, 900, friend);
  expect([enemy, stranger].map((relation) => module.list(relation)![900]?.name)).toEqual(['Kẻ thù', undefined]);
});

test('a partner is on a list at all times: as partner, as the friend he was, and as one who was known', () => {
  // Goes through the relations in rising order, so friend stands before couple in the expected
  // lists.
  const where = (id: number) => Object.values(Relation).filter((relation) => ids(relation).includes(id));
  arrives({ id: 3000, name: 'Bạn đời', relationListType: friend });
  arrives({ id: 3001, name: 'Người lạ', relationListType: stranger });
  const seen = [3000, 3001].map((id) => {
    // Marriage leaves the friend entry alone but ends being a stranger: 3000 is then on two lists,
    // 3001 on one.
    Common.evtMgr.dispatch(FriendsEName.FRIENDACT_CHANGERELATION, id, couple);
    const married = where(id);
    // When it ends, 3000 is still a friend and stays just that; 3001 is on no list any more and is
    // kept as a stranger.
    Common.evtMgr.dispatch(FriendsEName.FRIENDACT_DEL, id, couple);
    return [married, where(id)];
  });
  expect(seen).toEqual([[[friend, couple], [friend]], [[couple], [stranger]]]);
  arrives({ id: 3002, name: 'Chồng', relationListType: couple });
  expect(where(3002)).toEqual([couple]);
});

test('who has taken the name that a friend gave up is told offline by it', () => {
  arrives({ id: 4000, name: 'Sơn', relationListType: friend, online: 1 });
  arrives({ id: 4001, name: 'Sơn', relationListType: friend, online: 1 });
  // By now the name 'Sơn' leads to 4001, so renaming 4000 must not delete that entry.
  arrives({ id: 4000, name: 'Hải', relationListType: friend, online: 1 });
  Common.evtMgr.dispatch(ModuleEvent.chatUserOffline, 'Sơn', 'chào');
  expect([4000, 4001].map((id) => module.list(friend)![id].online)).toEqual([1, 0]);
});

test('a talk begins with the friend who was chosen, whoever else is told of meanwhile', () => {
  const [asked, talks] = [vi.spyOn(Logics.profileLogic, 'requestOtherPlayerInfo').mockReturnValue(), vi.fn()];
  Common.evtMgr.listen(ModuleEvent.evt_msg_chat, null, talks);
  module.ask(7, Wish.chat);
  // The answer about 8 is passed over, the first about 7 opens the talk, and the second finds
  // nobody waiting.
  for (const playerId of [8, 7, 7]) Common.evtMgr.dispatch(ModuleEvent.otherPlayerInfo, otherBaseInfo.make({ playerId }));
  expect([asked.mock.calls, talks.mock.calls.map(([{ id }]) => id)]).toEqual([[[7]], [7]]);
});

test('a status word tells platform VIP, level, VIP and online mark', () => {
  const info = new FriendInfo(module);
  // The millions give 12, the next three digits 345, the next two 67 and the last 8.
  info.updateInfo(12_345_678);
  expect(info).toMatchObject({ qeloVip: 12, level: 345, vip: 67, online: 8 });
});

test('the tenth on the blacklist is the last', () => {
  const ask = vi.spyOn(module.proxy, 'changeFriend').mockReturnValue();
  const banish = (id: number): void => void Common.evtMgr.dispatch(ModuleEvent.friendsAddheimingdan, id);
  // Counts the list itself, not the arrivals, so it stops at nine even if earlier tests left
  // somebody there.
  for (let id = 5000; ids(blacklist).length < 9; id++) arrives({ id, name: `Kẻ phiền ${id}`, relationListType: blacklist });
  banish(5100);
  // The request for 5100 was only recorded, so his record is delivered by hand as the tenth; 5101
  // then meets a full list.
  arrives({ id: 5100, name: 'Kẻ phiền', relationListType: blacklist });
  banish(5101);
  expect([ask.mock.calls, tips.mock.calls]).toEqual([[[5100, blacklist]], [[T.blacklistFull]]]);
  ask.mockRestore();
});

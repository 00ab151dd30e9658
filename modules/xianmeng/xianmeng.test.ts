/*
 * Plays the guild module against a running sandbox server, with Mai in the full client and Lan as
 * a bare connection that sends raw messages. Most cases act through the module or its proxy, wait
 * until the server's answer has reached the module's state, and then compare. They share one world
 * and must run in the order written, because founding, joining, posts and leaving carry over from
 * case to case. Where a situation is hard to reach by play, a case writes straight into the
 * server's guilds or into the module's fields.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { LanderInfoCheakAPI } from '#core/LanderInfoCheakAPI';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Channel } from '#game/chat/channels';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import { XianmengMemberListInfo } from '#game/net/XianmengMemberListInfo';
import { int64, record, uint8 } from '#game/net/record';
import { gangMembers } from '#game/net/OtherRecords';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { WorldEvent } from '#game/WorldEvent';
import { beforeEach, test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { guildOf, guilds, memberOf } from '#sandbox/server/guilds';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as xianmeng from './index';
import { GangAct, Post } from './XianmengRecords';
import { XianmengStringTable as T } from './XianmengStringTable';
import { XianmengInfoPanel } from './ui/XianmengInfoPanel';

const { module } = xianmeng;
let play: TestPlay;
let lan: TestClient;
const tips = vi.fn();
const post = vi.fn();
/** What the publisher is asked, and how he answers. */
let answer: ((text: string) => void) | undefined;

beforeAll(async () => {
  play = await startPlay();
  lan = await TestClient.play(play.host.url, 'Lan');
  // Tips and chat lines end in mocks instead of on the screen, so a case can read what the player
  // would have been told.
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(tips);
  vi.spyOn(Logics.messageLogic, 'post').mockImplementation(post);
  // The check keeps only its callback. Nothing is answered until a case calls `answer`, so each
  // case decides when the verdict comes and what it is.
  vi.spyOn(LanderInfoCheakAPI, 'checkUnion').mockImplementation((_text, _type, _guild, done) => { answer = done; });
  Object.assign(Common.dlgMgr, { openByName() {}, getDialogByName() {} });
  // The level is set on the server for everybody in play by now, Lan included, and once more in
  // the client's own player below. Whoever connects later, as Hoa does, is not covered.
  for (const { saved } of play.host.world.players.values()) saved.attributes[PlayerAttrib.ATTRIB_LEV] = 60;
  Game.player.level = 60;
  play.open(xianmeng);
  await play.until(() => module.xianMengList.length === 20);
});
// Only the tips are forgotten between cases. The world, the last `answer` and the lines in `post`
// stay.
beforeEach(() => tips.mockClear());
afterAll(() => play.stop());

const ask = record({ act: uint8, value: int64 });
/**
 * Sends an act as it is, past the checks of the module, so that the server's own rules are put to
 * the test.
 */
const wish = (who: TestClient, act: number, value = 0): void => who.send(Commands.MSG_GANG, ask, { act, value });
/**
 * Reads the tips and forgets them: `splice(0)` empties the list of calls, so a second call right
 * after gives an empty list.
 */
const told = (): unknown[] => tips.mock.calls.splice(0).map(([text]) => text as string);

test('a founded guild is asked for once, however late the publisher answers; a second player joins and hears its notice', async () => {
  const create = vi.spyOn(module.proxy, 'toCreateGang');
  module.createXianmeng('LạcHồng');
  // Nobody answers for a second: it goes on without him.
  await play.until(() => module.myMemberInfo);
  // The late verdict must not found the guild again, so the list of calls below still holds
  // exactly one.
  answer?.('1');
  expect([create.mock.calls, module.myMemberInfo?.name, module.myPost, Logics.commonLogic.xianmengName]).toEqual([
    [['LạcHồng']],
    'LạcHồng',
    Post.leader,
    'LạcHồng',
  ]);

  wish(lan, GangAct.join, module.myXianmengId);
  await play.until(() => module.myXianmengMembers[lan.role.id]);
  // Who grows is seen so on all lists, without a question.
  const { world } = play.host;
  for (const text of ['realmlevel 3', 'level 61']) world.cheat(world.players.get(lan.role.id)!, text);
  // The wait is for the level, the second of the two cheats. The realm is then compared without a
  // wait of its own.
  await play.until(() => module.myXianmengMembers[lan.role.id].level === 61);
  expect(module.myXianmengMembers[lan.role.id].realm).toBe(3);
  module.toXiuGai('Đêm nay uống trà!\nAi cũng đến nhé.');
  answer?.('1');
  // The body is read in order, first the act and then the id of who wrote. Another act gives
  // undefined and is passed over.
  const heard = await lan.next(Commands.MSG_GANG, (body) => (body.readUint8() === GangAct.notice ? body.readInt64() : undefined));
  expect(heard).toBe(Game.player.id);
  // Gives undefined until a line of the guild channel has come, so it serves both as the condition
  // to wait for and as the value to compare. The line break of the notice has become a space in
  // that line.
  const posted = () => post.mock.calls.map(([line]) => line as { channel: number }).find(({ channel }) => channel === Channel.guild);
  await play.until(posted);
  expect(posted()).toMatchObject({ text: 'Đêm nay uống trà! Ai cũng đến nhé.', senderName: 'Mai' });

  lan.send(Commands.MSG_TALK, chatLine, chatLine.make({ channel: Channel.guild, message: 'có bánh không?' }));
  expect(
    await lan.next(Commands.MSG_TALK, (body) => {
      const { channel, message } = chatLine.read(body);
      return channel === Channel.guild ? message : undefined;
    }),
  ).toBe('có bánh không?');
});

test('whom the guild invites before his game has loaded it hears of that as soon as it asks', async () => {
  const hoa = await TestClient.play(play.host.url, 'Hoa');
  const isInvited = () => hoa.next(Commands.MSG_GANG, (body) => body.readUint8() === GangAct.recruit || undefined);
  // Hoa is a bare connection that has not asked for anything yet. The first invitation comes at
  // once, and asking for the own guild must bring it a second time.
  module.proxy.toRecruitMember(play.host.world.players.get(hoa.role.id)!.name);
  await isInvited();
  wish(hoa, GangAct.own);
  expect(await isInvited()).toBe(true);
});

test('the leader gives posts below his own, as long as one is free', async () => {
  play.cheat('guild 12');
  // Fourteen are Mai, Lan and the twelve of the cheat. Hoa was invited but has not joined.
  await play.until(() => Object.keys(module.myXianmengMembers).length === 14);
  module.onChangeXianmengPost(lan.role.id, Post.deputy);
  await play.until(() => module.myXianmengMembers[lan.role.id].post === Post.deputy);
  const others = Object.keys(module.myXianmengMembers).map(Number).filter((id) => id !== Game.player.id && id !== lan.role.id);
  // Ten of the twelve others become stewards, which fills that post. `others[10]` is thus the
  // first one left over, and the module must refuse him.
  for (const id of others.slice(0, 10)) module.proxy.toChangPost(id, Post.steward);
  await play.until(() => others.filter((id) => module.myXianmengMembers[id].post === Post.steward).length === 10);
  module.onChangeXianmengPost(others[10], Post.steward);
  // Nor does anybody change the post of his equals, or his own.
  module.onChangeXianmengPost(Game.player.id, Post.member);
  expect(told()).toEqual([expect.stringContaining('đã đủ người'), T.equalPost]);
  // The server knows it too, and that a deputy does not send his leader away.
  module.proxy.toChangPost(others[10], Post.steward);
  wish(lan, GangAct.expel, Game.player.id);
  // A refusal changes nothing that could be waited for, so the case waits for the server's answers
  // before it looks at the posts.
  await play.answered();
  expect([module.myXianmengMembers[others[10]].post, module.myPost]).toEqual([Post.member, Post.leader]);
});

// Each row holds the words for the title, the call that writes, the proxy method it would end in,
// and the tip for the verdict '2'.
test.each([
  ['a name', () => module.changeXianmengName('BìnhMinh'), 'toChangeName', T.textRefused],
  ['a notice', () => module.toXiuGai('Mai nghỉ.'), 'toXiuGai', T.textRefused],
  ['the name of a new guild', () => module.createXianmeng('BìnhMinh'), 'toCreateGang', T.nameRefused],
] as const)('%s that the publisher does not accept goes no further, and the player reads why', (_, write, request, refusal) => {
  // `toCreateGang` has been spied on since the first case, so its earlier calls are cleared. The
  // empty return value keeps the request from reaching the server.
  const sent = vi.spyOn(module.proxy, request).mockClear().mockReturnValue();
  const { baseemoney } = Game.player;
  Object.assign(Game.player, { baseemoney: 1e6 });
  // '0' brings the tip about wrong letters, '2' the refusal of the row, and '1' lets the text
  // through. Three rounds therefore leave two tips and one request.
  for (const verdict of ['0', '2', '1']) {
    write();
    answer?.(verdict);
  }
  Object.assign(Game.player, { baseemoney });
  expect([told(), sent.mock.calls.length]).toEqual([[T.wrongLetters, refusal], 1]);
  sent.mockRestore();
});

test('a notice that is too long stays in the field, and he writes on', () => {
  const page = stage.addChild(new XianmengInfoPanel());
  const long = 'Mai nghỉ. '.repeat(99);
  // The first press starts the writing and the second tries to send. The text is close to a
  // thousand characters, so it is refused with one tip, and the field stays open.
  page.__btnUpdate.event(Events.click);
  page.__txtNotice.text = long;
  page.__btnUpdate.event(Events.click);
  expect([told().length, page.__txtNotice.text, page.__txtNotice.mouseEnabled]).toEqual([1, long, true]);
  page.destroy();
});

test('who leads is known to all, also to whom the lead was given', async () => {
  // Giving a post needs two values after the act, whom and what, so the one-value record `ask`
  // does not do here.
  const makes = record({ act: uint8, member: int64, post: int64 });
  const tipped = vi.spyOn(play.there, 'tip');
  module.proxy.toChangPost(lan.role.id, Post.leader);
  await play.until(() => module.myMemberInfo?.bossid === lan.role.id);
  // Lan gives the lead back. The tip below is expected once, for this return and not for the
  // moment when Mai gave the lead away.
  lan.send(Commands.MSG_GANG, makes, { act: GangAct.post, member: Game.player.id, post: Post.leader });
  await play.until(() => module.isLeader);
  expect([module.myPost, module.myMemberInfo?.bossname]).toEqual([Post.leader, 'Mai']);
  expect(tipped.mock.calls).toEqual([[`Bạn nay là Bang Chủ của ${guildOf(play.host.world, Game.player.id)!.name}`]]);
  tipped.mockRestore();
});

test('whoever left while the line was down is gone from the list, and who was sent away himself is in no guild', async () => {
  const { world } = play.host;
  const guild = guildOf(world, Game.player.id)!;
  // The member is taken out of the server's guild without any message, as if the client had missed
  // it. A new login has to replace the whole list, for merging would keep him.
  const gone = guild.members.pop()!;
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => !(gone.id in module.myXianmengMembers));
  expect(Object.keys(module.myXianmengMembers)).toHaveLength(guild.members.length);

  const left = vi.fn();
  Common.evtMgr.listen(ModuleEvent.onExitXianMeng, {}, left);
  guild.members = guild.members.filter(({ id }) => id !== Game.player.id);
  const closed = vi.fn();
  // Any name asked for yields a dialog whose `close` notes that name, so the case can see that
  // both dialogs were told to close.
  vi.spyOn(Common.dlgMgr, 'getDialogByName').mockImplementation((_, name) => ({ close: () => closed(name) }) as never);
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => !module.myXianmengId);
  for (const name of ['XianmengDialog', 'XianMengMarketDialog']) expect(closed).toHaveBeenCalledWith(name);
  expect([module.myMemberInfo, Logics.commonLogic.myxianmengInfo, Logics.commonLogic.xianmengMember, left.mock.calls.length]).toEqual([null, undefined, {}, 1]);
});

test('whom somebody sends away reads so, or finds a letter when he comes back; who goes himself does not', async () => {
  const { world } = play.host;
  const guild = guildOf(world, lan.role.id)!;
  // Mai led the guild and was cut out of it by hand in the case before, so nobody has taken over.
  // Lan is made leader here, since he is to send people away.
  memberOf(guild, lan.role.id)!.post = Post.leader;
  const hoa = await TestClient.play(play.host.url, 'Hoa');
  // The saved record is fetched while Hoa is in play. It is still needed after the connection is
  // closed, when `world.players` no longer holds Hoa.
  const { saved } = world.players.get(hoa.role.id)!;
  saved.attributes[PlayerAttrib.ATTRIB_LEV] = 60;
  wish(hoa, GangAct.join, guild.id);
  module.proxy.toJoinGang(guild.id);
  await play.until(() => module.myXianmengMembers[hoa.role.id]);
  hoa.close();
  // Hoa must be gone from the world before Lan sends anybody away, or it would be a tip instead of
  // a letter.
  await play.until(() => !world.players.has(hoa.role.id));
  told();
  for (const id of [hoa.role.id, Game.player.id]) wish(lan, GangAct.expel, id);
  await play.until(() => !module.myMemberInfo);
  expect(told()).toEqual(['Bạn đã bị mời rời Tiên Minh LạcHồng']);
  expect(JSON.stringify(saved.features.email)).toContain('đã mời đạo hữu rời Tiên Minh LạcHồng');
  module.proxy.toJoinGang(guild.id);
  await play.until(() => module.myMemberInfo);
  // The time of the module's last act is set back to 0, so that leaving is not held up by
  // something done just before.
  Object.assign(module, { actedAtMs: 0 });
  module.toExitGang();
  await play.until(() => !module.myMemberInfo);
  expect(told()).toEqual([]);
  // Who led them reads who leads them now.
  module.proxy.toJoinGang(guild.id);
  await play.until(() => module.myMemberInfo);
  [memberOf(guild, Game.player.id)!.post, memberOf(guild, lan.role.id)!.post] = [Post.leader, Post.deputy];
  Object.assign(module, { actedAtMs: 0 });
  // These spies sit on the server's players, in the order Mai, Lan. The name hides the outer
  // `tips` within this case, while `told` goes on reading the outer one.
  const tips = [play.there, world.players.get(lan.role.id)!].map((one) => vi.spyOn(one, 'tip'));
  module.toExitGang();
  await play.until(() => !module.myMemberInfo);
  expect(tips.map((tip) => tip.mock.calls)).toEqual([[['Đạo hữu Lan nay là Bang Chủ của LạcHồng']], [['Bạn nay là Bang Chủ của LạcHồng']]]);
  expect(memberOf(guild, lan.role.id)!.post).toBe(Post.leader);
});

test('who leads goes: one who is played leads after him, and of the others nobody for good', async () => {
  const { world } = play.host;
  const guild = guildOf(world, lan.role.id)!;
  // Somebody whom nobody plays becomes deputy. He stands above Mai, yet is passed over when Lan
  // goes, and leads only once no played member is left.
  const other = guild.members.find(({ id }) => !world.players.has(id))!;
  other.post = Post.deputy;
  module.proxy.toJoinGang(guild.id);
  await play.until(() => module.myMemberInfo);
  wish(lan, GangAct.exit);
  await play.until(() => module.isLeader);
  Object.assign(module, { actedAtMs: 0 });
  module.toExitGang();
  await play.until(() => !module.myMemberInfo);
  expect(other.post).toBe(Post.leader);
  wish(lan, GangAct.join, guild.id);
  await play.until(() => memberOf(guild, lan.role.id));
  // The deputy who inherited the lead is never in play, so after three days Lan, who has joined
  // again as a member, can take his place.
  world.skip(3 * 86_400_000);
  wish(lan, GangAct.impeach);
  await play.until(() => memberOf(guild, lan.role.id)!.post === Post.leader);
});

test('full before closed, closed before level: a guild says why it does not take somebody', async () => {
  await play.until(() => module.xianMengList.length === 21);
  // The list is copied before sorting, but the guilds in it are the module's own objects. What is
  // written to `closed` and `open` below is therefore seen by the next `joinXianmeng`.
  const [full, , , , closed, open] = [...module.xianMengList].sort((a, b) => a.position - b.position);
  expect([
    module.joinXianmeng(full.id, false),
    module.joinXianmeng(closed.id, false),
    module.joinXianmeng(open.id, false),
    module.joinXianmeng(1, false),
  ]).toEqual([false, false, true, false]);
  expect(told()).toEqual([T.guildFull, T.guildClosed]);
  // The closed guild is now full as well, and the tip changes from closed to full, which shows the
  // order of the checks.
  closed.member = 20;
  open.join = 0;
  open.needFightPower = 1e9;
  expect([module.joinXianmeng(closed.id, false), module.joinXianmeng(open.id, false)]).toEqual([false, false]);
  expect(told()).toEqual([T.guildFull, 'Tiên Minh này chỉ nhận người từ 1.000.000.000 lực chiến']);
});

test('a leader who has been away for three days can be replaced, not a moment earlier', () => {
  module.myXianmengId = 1;
  module.onXianmengInfo({ ...module.xianMengList[0], id: 1, bossid: 7 });
  const { serverTime } = Common.timMgr;
  const impeached = vi.spyOn(module.proxy, '_confirmImpeachBoss').mockReturnValue();
  // Builds the time as a number of fourteen digits, from the year down to the second. Adding 420
  // minutes before `toISOString` gives the clock of UTC+7, and `slice` drops the milliseconds.
  const away = (ms: number) => Number(new Date(serverTime - ms + 420 * 60_000).toISOString().replace(/\D/g, '').slice(0, 14));
  const members = (lastlogouttime: number) =>
    Object.assign(new XianmengMemberListInfo(), { memberlist: [{ ...gangMembers.zero.memberlist[0], id: 7, post: 1, lastlogouttime }] });
  // The limit is 3 × 86,400,000 = 259,200,000 ms. A minute less is refused with a tip, and a
  // minute more passes without one.
  for (const [ms, refused] of [[3 * 86_400_000 - 60_000, true], [3 * 86_400_000 + 60_000, false]] as const) {
    Object.assign(module, { actedAtMs: 0 });
    module.onMemberList(members(away(ms)));
    module.impeachBoss();
    expect(told()).toEqual(refused ? [T.leaderNotLongAway] : []);
  }
  // Passing the check does not send the request yet; `impeachBoss` alone never reaches
  // `_confirmImpeachBoss` here.
  expect(impeached).not.toHaveBeenCalled();
  expect(guilds(play.host.world).all.length).toBeGreaterThan(19);
});

test('from the third day on the last member may leave, whatever the hour at which the server opened', async () => {
  const { world } = play.host;
  const { all } = guilds(world);
  for (const guild of all) guild.members = guild.members.filter(({ id }) => id !== lan.role.id);
  // Lan is first taken out of every guild and then made the only member of this one, so leaving it
  // is the case of the last member.
  Object.assign(all[5], { members: [{ id: lan.role.id, post: Post.leader, joinedMs: 0, leftMs: 0, con: 0 }] });
  // `midnightMs` is the coming midnight, so the server opened in the last millisecond of the day
  // before yesterday. By the calendar today is the third day, though hardly more than 24 hours may
  // have passed.
  world.file.openedMs = world.midnightMs - 2 * 86_400_000 - 1;
  wish(lan, GangAct.exit);
  await play.until(() => !guildOf(world, lan.role.id));
});

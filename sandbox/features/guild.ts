/*
 * Lets players found, join, run and leave guilds, and keeps those concerned informed. Handlers
 * check membership and post, change the shared guild record, then note the event and send out what
 * is new. Newcomers after the founder enter through join, whether they asked or wandered in, and
 * leavers go through part, whether by choice or dismissed, so that used invitations, succession
 * and the end of an empty guild are settled in one place each. Invitations are shared by the whole
 * world, one for each invited player.
 */
import { WordFilter } from '#core/WordFilter';
import { assign } from '#engine/assign';
import { Channel } from '#game/chat/channels';
import { SYSTEM } from '#game/chat/ChatLine';
import { ChatStringTable } from '#game/chat/ChatStringTable';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import { flag8, int64, restText, times } from '#game/net/record';
import { nameRefusal, noticeRefusal } from '#modules/xianmeng/rules';
import {
  FOUND_LEVEL, GangAct, gangEvents, gangInfo, invitation, JOIN, JoinMode, joinSettings, memberLeft, newNotice, Post, POST_CAPS, RENAME_ITEM, renamed, Renaming,
} from '#modules/xianmeng/XianmengRecords';
import { knbPrices } from '../priceList';
import { eventOf } from '../server/events';
import type { Feature } from '../server/Feature';
import {
  beginDay,
  capOf,
  enter,
  eventParts,
  facts,
  freeStranger,
  type Guild,
  guildOf,
  guilds,
  heirOf,
  lead,
  leaderOf,
  liveGuilds,
  mark,
  type Member,
  memberOf,
  nameOf,
  note,
  postOf,
  powerOfGuild,
  presentOf,
  sendMembers,
  showGuild,
  showMember,
  showMembers,
  tellGuild,
  withId,
} from '../server/guilds';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { isRival } from '../server/rivals';
import { shuns } from '../server/ties';
import type { World } from '../server/World';
import { dirtyWords } from '../tables/dirtyWords';
import { official, post as write } from './email';

/** The server looks at names and notices as the client does. */
const words = new WordFilter();
// The filter has to be filled before the first name or notice is checked against it.
words.init2(dirtyWords);

const knb = 5;
const dayMs = 86_400_000;
const leaderAwayMs = 3 * dayMs;
const longAwayMs = 7 * dayMs;
/** In the server's first days the last member of a guild stays. */
const protectedDays = 2;
/** A new guild gets known: somebody joins now and then until it has so many. */
const wandersInEveryMs = 20_000;
const comeBy = 12;

type Act = (player: Player, guild: Guild, world: World) => void;
/** What only members ask. */
const inGuild = (act: Act) => (player: Player, _body: unknown, world: World): void => {
  // A player without a guild gets no answer at all.
  const guild = guildOf(world, player.id);
  if (guild) act(player, guild, world);
};
/** Of those below him a leader or his deputy decides. */
const above = (player: Player, guild: Guild, other: number): Member | undefined => {
  // A smaller post number ranks higher. A deputy can act on posts below his own but not on another
  // deputy, and nobody can act on himself, since his own post is not smaller than itself.
  const own = postOf(guild, player.id);
  const member = memberOf(guild, other);
  if (member && own <= Post.deputy && own < member.post) return member;
  player.tip(member ? 'Bạn không có quyền này với người đó' : 'Người này không còn trong Tiên Minh');
  return undefined;
};

/** The wars of the guilds: while one goes on, nobody changes sides. */
const wars = { [GameFunNumber.ZHANMENGBOSS]: 'trận BOSS Chiến Minh', [GameFunNumber.FACTIONVIE]: 'Tranh Lãnh Địa' };
export function warRefusal(world: World): string | undefined {
  // Object keys come back as strings, hence the Number. If both wars were open, the first one
  // found would give the reason.
  const war = Object.entries(wars).find(([fun]) => eventOf(world, Number(fun))?.isOpen)?.[1];
  return war && `Không thể rời đi khi ${war} đang diễn ra`;
}

/** Guilds: who founds them, who is in them and what they may do. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_GANG]: byAct({
      [GangAct.own]: (player) => {
        tellOwn(player);
        hearOfGuilds(player);
      },
      [GangAct.info]: asks(int64, (player, id, world) => {
        const guild = withId(world, id);
        if (guild) player.send(Commands.MSG_GANGINFO, gangInfo, facts(world, guild));
      }),
      [GangAct.all]: (player, _, world) => { for (const guild of guilds(world).all) player.send(Commands.MSG_GANGINFO, gangInfo, facts(world, guild)); },
      [GangAct.members]: inGuild(sendMembers),
      [GangAct.events]: asks(times(2, int64), (player, [first, last], world) => {
        const guild = guildOf(world, player.id);
        // The first event asked for is raised to at least 1; without a guild the loop has nothing
        // to send.
        for (const part of guild ? eventParts(guild, Math.max(1, first), last) : []) player.send(Commands.MSG_GANGEVENT, gangEvents, part);
      }),
      [GangAct.create]: asks(restText, create),
      [GangAct.join]: asks(int64, (player, id, world) => {
        const guild = withId(world, id);
        // No refusal also means that the guild exists, which the `!` marks further down rely on.
        const refusal = joinRefusal(player, guild);
        if (refusal) return player.tip(refusal);
        // Whoever has invited him waits to hear it.
        const news = chatLine.make({ channel: Channel.guild, senderName: SYSTEM, message: `${player.name} đã gia nhập Tiên Minh` });
        // The news goes out before join, while the newcomer is not yet among the members.
        tellGuild(world, guild!, Commands.MSG_TALK, chatLine, news);
        join(world, guild!, player.id);
        player.tip(`Bạn đã gia nhập Tiên Minh ${guild!.name}`);
      }),
      [GangAct.recruit]: asks(restText, recruit),
      [GangAct.exit]: inGuild((player, guild, world) => {
        const war = warRefusal(world);
        if (war) return player.tip(war);
        if (guild.members.length === 1 && world.serverDay <= protectedDays) return player.tip('Người cuối cùng chưa thể rời đi trong hai ngày đầu');
        // The leader is looked up before part, which may already pass the post to an heir.
        const led = leaderOf(guild);
        part(world, guild, player.id);
        note(world, guild, 6, { name: player.name });
        // The rest concerns a change of leader, so it is skipped when an ordinary member leaves or
        // when nobody remains to lead.
        if (led.id !== player.id || !guild.members.length) return;
        const leader = nameOf(world, leaderOf(guild).id);
        note(world, guild, 5, { name: player.name, name2: leader });
        player.tip(`${leader} nay là Bang Chủ của ${guild.name}`);
        tellPost(world, guild, leaderOf(guild));
      }),
      [GangAct.expel]: asks(int64, (player, id, world) => {
        const guild = guildOf(world, player.id);
        // When above finds no right to act it has already told the player why, so an empty result
        // just ends the request.
        const member = guild && above(player, guild, id);
        if (!member) return;
        const war = warRefusal(world);
        if (war) return player.tip(war);
        dismiss(player, guild, member);
      }),
      [GangAct.post]: asks(times(2, int64), (player, [id, post], world) => {
        const guild = guildOf(world, player.id);
        const member = guild && above(player, guild, id);
        // The post comes from the client and has to be a key of POST_CAPS. A cap of 0 there means
        // that the post has no limit.
        if (!member || !(post in POST_CAPS)) return;
        const own = memberOf(guild, player.id)!;
        // This branch hands over the leadership. Anybody else who asks for the leader's post falls
        // through to the next test, which refuses posts equal to or above his own.
        if (post === Post.leader && own.post === Post.leader) {
          // The old leader steps down before lead runs, so two members do not hold the post at
          // once.
          own.post = Post.member;
          lead(world, member);
          note(world, guild, 5, { name: player.name, name2: nameOf(world, id) });
        } else if (post <= own.post) return player.tip('Không thể cử ai vào chức ngang hoặc cao hơn mình');
        else if (POST_CAPS[post] && guild.members.filter((one) => one.post === post).length >= POST_CAPS[post]) return player.tip('Chức này đã đủ người');
        else {
          member.post = post;
          note(world, guild, 3, { name2: player.name, post, name: nameOf(world, id) });
        }
        // The acting player is shown as well, because a handover changes his post too.
        showMembers(world, guild, member, own);
        tellPost(world, guild, member);
      }),
      [GangAct.impeach]: inGuild((player, guild, world) => {
        const leader = leaderOf(guild);
        // A leftMs of 0 means that the leader is present, so he cannot be impeached; otherwise
        // three full days must have passed since he left.
        if (leader.id === player.id || !leader.leftMs || world.nowMs - leader.leftMs < leaderAwayMs) return player.tip('Bang Chủ vắng mặt chưa đủ 3 ngày');
        const own = memberOf(guild, player.id)!;
        // Any member may ask, and he takes the post himself, while the old leader becomes an
        // ordinary member whatever post the new one held.
        [own.post, leader.post] = [Post.leader, Post.member];
        note(world, guild, 8, { name: player.name, post: Post.leader });
        showMembers(world, guild, own, leader);
      }),
      [GangAct.rename]: asks(restText, (player, name, world) => {
        const guild = guildOf(world, player.id);
        const tell = (result: number): void => player.send(Commands.MSG_GANG, renamed, { roleId: player.id, result }, GangAct.rename);
        if (!guild || postOf(guild, player.id) !== Post.leader) return tell(Renaming.notLeader);
        // The guild's present name counts as taken too, even in other capitals, because isTaken
        // looks through all guilds.
        if (isTaken(world, name) || nameRefusal(name, words)) return tell(Renaming.badName);
        // The item is taken after the name has passed, so a refused name does not use it up.
        if (!player.bag.take(RENAME_ITEM)) return tell(Renaming.noItem);
        tell(Renaming.done);
        guild.name = name;
        world.changed();
        // Every member is marked again with the guild, as its name has just changed.
        for (const { id } of guild.members) mark(world, id, guild);
        showGuild(world, guild);
      }),
      [GangAct.notice]: asks(restText, (player, notice, world) => {
        const guild = guildOf(world, player.id);
        if (!guild || postOf(guild, player.id) > Post.deputy || noticeRefusal(notice, words)) return player.tip('Thông báo này không thể đăng');
        guild.notice = notice;
        note(world, guild, 9, { name: player.name });
        tellGuild(world, guild, Commands.MSG_GANG, newNotice, { authorId: player.id, isEdited: true, notice }, GangAct.notice);
      }),
      [GangAct.settings]: asks(joinSettings, (player, { join, needFightPower }, world) => {
        const guild = guildOf(world, player.id);
        if (!guild || postOf(guild, player.id) > Post.deputy) return player.tip('Bạn không có quyền này');
        // The value of join holds both the mode and the lowest level; isClosed and joinRefusal
        // take it apart.
        assign(guild, { join, needFightPower });
        world.changed();
        player.send(Commands.MSG_GANG, joinSettings, { join, needFightPower }, GangAct.settings);
        showGuild(world, guild);
      }),
      [GangAct.allowMerge]: asks(flag8, (player, isAllowMerge, world) => {
        const guild = guildOf(world, player.id);
        if (!guild || postOf(guild, player.id) > Post.deputy) return;
        guild.isAllowMerge = isAllowMerge;
        world.changed();
      }),
      [GangAct.cleanOffline]: inGuild((player, guild, world) => {
        if (postOf(guild, player.id) !== Post.leader) return player.tip('Chỉ Bang Chủ mới có quyền này');
        // The leader himself and those present, whose leftMs is 0, are passed over. The list is
        // complete before the first dismissal, because each one replaces guild.members.
        const away = guild.members.filter(({ id, leftMs }) => id !== player.id && leftMs && world.nowMs - leftMs >= longAwayMs);
        for (const member of away) dismiss(player, guild, member);
        player.tip(away.length ? `${away.length} người vắng mặt lâu ngày đã được mời rời đi` : 'Không có ai vắng mặt quá 7 ngày');
      }),
    }),
  },

  hears: {
    [Channel.guild]: ({ world, id }) => {
      const guild = guildOf(world, id);
      // Without a guild the result is undefined; otherwise the line is for the members who are
      // present.
      return guild && presentOf(world, guild);
    },
  },

  login: (player) => {
    const guild = guildOf(player.world, player.id);
    // Both looks are written even without a guild, so that 0 and an empty name replace whatever
    // stood there.
    assign(player.looks, { idgang: guild?.id ?? 0, gangName: guild?.name ?? '' });
    // A time of 0 marks him as present; on leaving, the current time is stored instead, and
    // impeachment and the clearing of absent members count from it.
    if (guild) comeOrGo(player.world, guild, player.id, 0);
  },
  leave: ({ world, id }) => {
    const guild = guildOf(world, id);
    if (guild) comeOrGo(world, guild, id, world.nowMs);
  },
  levelled: showMember,
  // Guilds that are closed or already have comeBy members get no wanderers.
  start: (world) => liveGuilds(world, wandersInEveryMs, (guild) => {
    if (guild.members.length < comeBy && !isClosed(guild)) wanderIn(world, guild);
  }),

  cheats: {
    guild: {
      about: 'thêm bấy nhiêu người vào Tiên Minh của bạn',
      run: ({ world, id }, [count = 5]) => {
        // The guild is looked up on each round, and wanderIn does nothing when there is none or no
        // room is left.
        for (let i = 0; i < count; i++) wanderIn(world, guildOf(world, id));
      },
    },
  },
};

/** Who was given a post hears of it: others decide that, wherever he is. */
const tellPost = (world: World, { name }: Guild, { id, post }: Member): void =>
  world.players.get(id)?.tip(`Bạn nay là ${ChatStringTable.XIANMENG_POST[post - 1]} của ${name}`);

/** Tells a player in which guild he is. */
export function tellOwn(player: Player): void {
  // An id of 0 tells the client that he is in no guild.
  player.send(Commands.MSG_GANG, int64, guildOf(player.world, player.id)?.id ?? 0, GangAct.own);
}

/**
 * The setting is JOIN * mode + level: dividing by JOIN gives the mode, and the remainder is the
 * lowest level.
 */
const isClosed = ({ join: value }: Guild): boolean => Math.floor(value / JOIN) === JoinMode.closed;
const isTaken = (world: World, name: string): boolean => guilds(world).all.some((guild) => guild.name.toLowerCase() === name.toLowerCase());

function create(player: Player, name: string, world: World): void {
  // A refused name is also sent back under the create act; the other refusals below give only a
  // tip.
  const refuse = (reason: string): void => {
    player.tip(reason);
    player.send(Commands.MSG_GANG, restText, name, GangAct.create);
  };
  if (guildOf(world, player.id)) return player.tip('Bạn đã ở trong một Tiên Minh');
  if (nameRefusal(name, words)) return refuse('Tên này không dùng được');
  if (isTaken(world, name)) return refuse('Tên này đã có Tiên Minh khác dùng');
  if (player.level < FOUND_LEVEL) return player.tip(`Cần đạt cấp ${FOUND_LEVEL} để lập Tiên Minh`);
  // The price is the last hurdle, so a founding refused for any other reason costs nothing.
  if (!player.bag.take(knb, knbPrices.guildFounded)) return player.tip('Không đủ KNB');
  const shared = guilds(world);
  const guild: Guild = {
    id: shared.nextId++,
    name,
    level: 1,
    exp: 0,
    notice: 'Chào mừng đạo hữu đến với Tiên Minh!',
    join: JOIN * JoinMode.open + FOUND_LEVEL,
    needFightPower: 0,
    isAllowMerge: false,
    isSystem: false,
    mergeDay: 0,
    members: [],
    events: [],
    features: {},
  };
  // The guild is listed and its founding noted first; it has no members until enter makes the
  // founder its leader.
  shared.all.push(guild);
  note(world, guild, 1, { name: player.name });
  enter(world, guild, player.id, Post.leader);
}

/** Why a guild does not take a player; who was invited needs no level. */
function joinRefusal(player: Player, guild: Guild | undefined, isInvited = false): string | undefined {
  const { world } = player;
  if (!guild) return 'Tiên Minh này không còn nữa';
  if (guildOf(world, player.id)) return 'Bạn đã ở trong một Tiên Minh';
  if (guild.members.length >= capOf(world, guild)) return 'Tiên Minh này đã đủ người';
  // An invitation from this very guild lifts the closed door, the level and the fighting power.
  // The checks above hold for the invited as well: the guild must exist and have room, and he must
  // be free.
  if (isInvited || invitations(world).get(player.id)?.guildId === guild.id) return undefined;
  if (isClosed(guild)) return 'Tiên Minh này đang đóng cửa, không nhận người';
  if (player.level < guild.join % JOIN) return `Tiên Minh này chỉ nhận người từ cấp ${guild.join % JOIN}`;
  // A copy of the guild with the applicant as its sole member is measured, so the sum is his own
  // power and the real member list stays untouched.
  return powerOfGuild(world, { ...guild, members: [{ id: player.id } as Member] }) < guild.needFightPower
    ? `Tiên Minh này chỉ nhận người từ ${guild.needFightPower.toLocaleString('vi-VN')} lực chiến`
    : undefined;
}

interface Invitation { guildId: number; guildName: string; name: string; atMs: number }
/** Which guild has asked whom to join. */
const invitations = (world: World) => world.shared('guildInvitations', () => new Map<number, Invitation>());
const invite = (player: Player, one: Invitation): void => player.send(Commands.MSG_GANG, invitation, one, GangAct.recruit);
/**
 * Players whose client has already asked once. The set holds them weakly, so it does not keep a
 * player object alive after he is gone.
 */
const hears = new WeakSet<Player>();
const loadMs = 60_000;
/** Who was invited thinks it over for so long. */
const answersMs = 60_000;

/** Whose game has just begun loads the guilds after a while: by whom he was invited before, he learns as soon as it first asks. */
function hearOfGuilds(player: Player): void {
  const { world, id } = player;
  const one = invitations(world).get(id);
  // The invitation is repeated on the first question alone, and only while it is less than a
  // minute old. Whoever has asked before got later ones straight from recruit.
  if (!hears.has(player) && one && world.nowMs - one.atMs < loadMs) invite(player, one);
  hears.add(player);
}

function recruit(player: Player, name: string, world: World): void {
  const guild = guildOf(world, player.id);
  if (!guild || postOf(guild, player.id) > Post.elder) return player.tip('Bạn không có quyền này');
  const saved = world.file.withName(name);
  // The save is searched by name first, so an unknown name and a player who is offline get
  // different answers.
  const other = saved && world.players.get(saved.id);
  if (!saved) player.tip('Không tìm thấy người chơi này');
  else if (!other) player.tip('Người này hiện không online');
  else if (guildOf(world, saved.id)) player.tip('Người này đã ở trong một Tiên Minh');
  else {
    // If the invited player shuns the inviter, nothing is stored or sent, yet the inviter reads
    // the same tip below.
    if (!shuns(saved, player.id)) {
      const one = { guildId: guild.id, guildName: guild.name, name: player.name, atMs: world.nowMs };
      // A newer invitation replaces the one before, even from another guild, so only the latest
      // lifts the entry conditions.
      invitations(world).set(saved.id, one);
      invite(other, one);
    }
    player.tip(`Đã gửi lời mời tới ${saved.name}`);
    // Whether he did not see it, or did not want to.
    world.after(answersMs, () => { if (!guildOf(world, saved.id)) world.players.get(player.id)?.tip(`${saved.name} chưa nhận lời vào Tiên Minh`); });
  }
}

function join(world: World, guild: Guild, id: number): void {
  enter(world, guild, id);
  note(world, guild, 2, { name: nameOf(world, id), post: Post.member });
  // Whatever invitation is open ends here. Left in place, it would still lift the entry conditions
  // if he later left and asked that guild again.
  invitations(world).delete(id);
}

function wanderIn(world: World, guild: Guild | undefined): void {
  // A stranger is looked for only when the guild has room; if none is free, nobody joins.
  const id = guild && guild.members.length < capOf(world, guild) ? freeStranger(world) : undefined;
  if (id) join(world, guild!, id);
}

/** Who plays reads it at once, anybody else in a letter. */
function dismiss({ id: by, name, world }: Player, guild: Guild, { id, post }: Member): void {
  // The event keeps the posts of both sides, the dismissed member's as it was when he was still in
  // the guild.
  note(world, guild, 4, { name, post2: postOf(guild, by), name2: nameOf(world, id), post });
  part(world, guild, id);
  const saved = world.file.withId(id);
  // The letter is skipped for a player who is online, for a rival and for an id without a save.
  if (!saved || isRival(saved) || world.players.has(id)) return;
  write({ world, saved }, { type: official, title: 'Rời Tiên Minh', sendName: guild.name, content: `${name} đã mời đạo hữu rời Tiên Minh ${guild.name}.` });
}

/** Somebody is no longer a member; where the leader goes the next one takes his place, and an empty guild ends. */
function part(world: World, guild: Guild, id: number): void {
  // Those present are gathered before the removal, so that the leaver, if online, also hears that
  // he is out.
  const told = presentOf(world, guild);
  // His post has to be read now, since he is no longer in the list after the filter below.
  const wasLeader = postOf(guild, id) === Post.leader;
  beginDay(world, guild);
  guild.members = guild.members.filter((member) => member.id !== id);
  world.changed();
  mark(world, id, undefined);
  for (const one of told) one.send(Commands.MSG_GANG, memberLeft, { members: guild.members.length, memberId: id }, GangAct.exit);
  // Listeners run after the removal but before the guild ends or gets an heir, so they may find it
  // empty or without a leader.
  world.happens('leftGuild', world, guild, id);
  if (!guild.members.length) {
    const shared = guilds(world);
    shared.all = shared.all.filter((one) => one !== guild);
  } else if (wasLeader) {
    // The heir is sought once the old leader is off the list, so the choice cannot fall on him.
    const next = heirOf(world, guild);
    lead(world, next);
    showMembers(world, guild, next);
    showGuild(world, guild);
  }
}

function comeOrGo(world: World, guild: Guild, id: number, leftMs: number): void {
  // The `!` holds because the callers found this guild by the same player's id.
  const member = memberOf(guild, id)!;
  member.leftMs = leftMs;
  world.changed();
  showMembers(world, guild, member);
}

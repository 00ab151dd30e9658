/*
 * Runs a guild's daily sign-in with its shared chests, and the boxes that members open over time
 * with one another's help. Signs are gathered in a list for the guild's day, whose length decides
 * which chests are open, while a player's own record says what he has signed and taken. A box
 * passes from held to opening, may be called for, is shortened by helps and is then taken. A
 * player's box and call lie in his own memory, whereas calls by members whom nobody plays lie with
 * the guild. The timer in start plays those members: it signs them in, lets them help and makes
 * them call.
 */
import { assign } from '#engine/assign';
import { rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { StringId } from '#game/net/StringId';
import { BoxAct, BoxEvent, BoxText, SignAct, signCount } from '#modules/xianmeng/BoxRecords';
import type { signChests } from '#modules/xianmeng/GuildSign';
import { XianmengStringTable } from '#modules/xianmeng/XianmengStringTable';
import { dayOf } from '../players/PlayerFile';
import { oneOf } from '../server/chance';
import { award } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import { type Guild, guildOf, liveGuilds, memberOf, nameOf, ofGuild, othersOf, presentOf, serve, tellGuild, today } from '../server/guilds';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { longDate } from '../server/roleOf';
import type { World } from '../server/World';

const minute = 60_000;
/** How long each type takes to open, and how much sooner it does with each help. */
const opensIn = [10 * minute, 30 * minute, 60 * minute];
/**
 * A share of the type's full time, not of what is left: a box of 30 minutes loses 3 with each
 * help, and 15 with all five.
 */
const helpSaves = 0.1;
const mostHelpers = 5;
const thanks = '4*5000,980000715*1';
const sign = { exp: 20, merit: 10 };
/** Others sign in, help and call about as often. */
const othersEveryMs = 8000;
/**
 * Such a call has this fixed span whatever the box's type, and helps do not shorten it.
 */
const othersCallMs = 3 * minute;

/**
 * The helpers are ids; the list both bars a second help from the same member and, by its length,
 * ends the helping.
 */
interface Opening {
  type: number;
  endsMs: number;
  helpers: number[];
}
interface Call extends Opening {
  id: number;
}

/**
 * Counts are held by type less one, so a new player begins with one box of type 1. An invitedMs of
 * 0 means that he has not called for help with the present box.
 */
const boxes = (player: Player) => player.memory('guildboxes', () => ({ held: [1, 0, 0], opening: null as Opening | null, invitedMs: 0 }));
interface Signs { signed: number[] }
const signs = (world: World, guild: Guild) => today(world, guild, 'signs', (): Signs => ({ signed: [] }));
/**
 * The mask has one bit for each chest taken, by the chest's id: chests 0 and 2 give 1 + 4 = 5.
 */
interface Taken { mask: number; hasSigned: number }
/** Whoever changes his guild has signed in all the same. */
const taken = (player: Player) => player.daily('guildsign', (): Taken => ({ mask: 0, hasSigned: 0 }));
type ChestRow = ReturnType<typeof signChests.rows>[number];
/**
 * Empty award columns are dropped before joining, so that no blank entry reaches rewardsOf.
 */
const chestOf = ({ award1, award2, award3 }: ChestRow) => rewardsOf([award1, award2, award3].filter(Boolean).join(','));
/** Who of those whom nobody plays has a box to open. */
const calls = (guild: Guild) => ofGuild(guild, 'boxcalls', () => ({ all: [] as Call[] }));

/** Members sign in for all, and help each other's boxes to open. */
export const feature: Feature = {
  functions: {
    XIANMENG_SIGN: { name: 'Điểm Danh', level: 25, icon: ['scroll-quill', 'jade'] },
    XIANMENG_BOX: { name: 'Rương Trợ Lực', level: 25, icon: ['locked-chest', 'gold'] },
  },
  daily: { XIANMENG_SIGN: { name: 'Điểm Danh Tiên Minh', desc: 'Điểm danh trong Tiên Minh', exp: 30, times: 1, done: (player) => taken(player).hasSigned } },
  pictures: { 'xianmengtc/img_tcbt_bpbx.png': { w: 220, h: 32, text: 'Rương Của Bạn' } },
  actions: { [ActionId.toXianmengBoxQuery]: tellAll },
  commands: {
    [Commands.MSG_GANG]: byAct({
      [SignAct.count]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        if (guild) player.send(Commands.MSG_GANG, signCount, { gangSginNum: signs(world, guild).signed.length }, SignAct.count);
      },
      [SignAct.sign]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        if (!guild || taken(player).hasSigned) return;
        taken(player).hasSigned = 1;
        signIn(world, guild, player.id);
        boxes(player).held[0] += 1;
        player.changed();
      },
      [SignAct.award]: asks(int64, (player, id, world) => {
        const guild = guildOf(world, player.id);
        const row = world.rows<ChestRow>('xianmengsgin')[id];
        // An id without a row gets the same answer as a chest already taken.
        if (!guild || !row || taken(player).mask & (2 ** id)) return player.tip('Bạn đã nhận rương này');
        if (signs(world, guild).signed.length < row.param) return player.tip('Chưa đủ người điểm danh');
        const rewards = chestOf(row);
        // Room is checked before the chest is marked, so a full pack leaves it to be taken later.
        if (!player.bag.fits(...rewards.map(({ item, num }): [number, number] => [item, num]))) return player.tip(packIsFull);
        // Adding sets the bit, since a chest whose bit was already set has been turned away above.
        // Without that check the sum would carry into another chest's bit.
        taken(player).mask += 2 ** id;
        award(player, rewards);
      }),

      [BoxAct.start]: asks(int64, (player, type, world) => {
        const mine = boxes(player);
        if (mine.opening) return player.tip('Mỗi lần chỉ mở được một rương');
        // Written as a negation so that a type out of range is refused too: its count is
        // undefined, and undefined > 0 is false.
        if (!(mine.held[type - 1] > 0)) return player.tip('Bạn không có rương này');
        // The box leaves the count when it starts to open, not when its contents are taken.
        mine.held[type - 1] -= 1;
        mine.opening = { type, endsMs: world.nowMs + opensIn[type - 1], helpers: [] };
        player.changed();
        tellBoxes(player);
      }),
      [BoxAct.invite]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        const mine = boxes(player);
        if (!guild || !mine.opening) return;
        if (!canBeHelped(world, mine.opening)) return player.tip('Rương này không cần trợ lực nữa');
        // Calling again renews the time; the helpers gathered so far stay.
        mine.invitedMs = world.nowMs;
        player.changed();
        player.answer(ActionId.toXianmengBoxQuery, [BoxEvent.invited, longDate(world.nowMs)]);
        call(world, guild, player.id);
      },
      [BoxAct.help]: asks(int64, help),
      [BoxAct.award]: (player, _, world) => {
        const mine = boxes(player);
        const { opening } = mine;
        // A box whose end is exactly now counts as open.
        if (!opening || opening.endsMs > world.nowMs) return player.tip('Rương chưa mở');
        const rewards = rewardsOf(XianmengStringTable.BOXAWARD[opening.type - 1]);
        if (!player.bag.fits(...rewards.map(({ item, num }): [number, number] => [item, num]))) return player.tip(packIsFull);
        // The next box has a call of its own.
        assign(mine, { opening: null, invitedMs: 0 });
        player.changed();
        award(player, rewards);
        // The opening was read before the reset, so its type is still known here; the last value
        // is how many of that type remain.
        player.answer(ActionId.toXianmengBoxQuery, [BoxEvent.taken, opening.type, mine.held[opening.type - 1]]);
        const guild = guildOf(world, player.id);
        if (guild) withdraw(world, guild, player.id);
      },
      [BoxAct.journal]: (player, _, world) => {
        const names = (boxes(player).opening?.helpers ?? []).map((id) => nameOf(world, id));
        // The 1 goes with the whole list of helpers; lendHand sends 0 with the one name that is
        // new.
        if (names.length) player.answerText(StringId.xianMengBox, [BoxText.helpers, 1, ...names].join('<'));
      },
    }),
  },

  /** Chests that the signs of all have opened come by mail to whoever has signed in and not taken them. */
  guildDayOver(world, guild, day, { signs: kept }) {
    if (!kept) return;
    const { signed } = kept as Signs;
    // Members without a saved player fall out here, as flatMap drops the empty list.
    for (const saved of guild.members.flatMap(({ id }) => world.file.withId(id) ?? [])) {
      // The record is read for the day that has ended, as the player may not have been on since.
      const mine = dayOf<Taken>(saved, day, 'guildsign');
      const left = mine?.hasSigned
        ? Object.values(world.rows<ChestRow>('xianmengsgin')).filter(({ id, param }) => signed.length >= param && !(mine.mask & (2 ** id)))
        : [];
      world.mail(saved, left.flatMap(chestOf), 'Điểm Danh Tiên Minh');
    }
  },
  merged(world, from, into) {
    // The joined lists count together: 4 signs and 7 make 11, which may open chests that neither
    // guild had reached.
    signs(world, into).signed.push(...signs(world, from).signed);
    calls(into).all.push(...calls(from).all);
  },
  /** His call is withdrawn. */
  leftGuild: withdraw,
  // Nobody can help who is away: his call waits until he is back.
  leave({ id, world }) {
    const guild = guildOf(world, id);
    if (guild) withdraw(world, guild, id);
  },
  login(player) {
    const guild = guildOf(player.world, player.id);
    // Those present hear again of a call that he made before he left, if it can still be helped.
    for (const other of guild ? presentOf(player.world, guild) : []) if (callsFor(player, other.id)) tellCall(other, player.id);
  },

  start: (world) => liveGuilds(world, othersEveryMs, (guild) => {
    const others = othersOf(world, guild).map(({ id }) => id);
    // One member signs at each turn, so ten of them take about 80 seconds.
    const signer = others.find((id) => !signs(world, guild).signed.includes(id));
    if (signer) signIn(world, guild, signer);
    // Who has called for help gets it from one after the other.
    for (const player of presentOf(world, guild)) {
      const { opening, invitedMs } = boxes(player);
      // The box has run its time: the call ends, though the box stays until its owner takes it.
      if (opening && invitedMs && opening.endsMs <= world.nowMs) {
        boxes(player).invitedMs = 0;
        withdraw(world, guild, player.id);
      }
      // The end less the full time is the start, moved earlier by the helps, so a call made after
      // the start passes. A box of 10 minutes begun at minute 100 and helped once ends at 109, and
      // a call at 101 is later than 99. If the call was ended just above, invitedMs here still has
      // its old value, and lendHand turns the help away.
      const helper = opening && invitedMs > opening.endsMs - opensIn[opening.type - 1] && others.find((id) => !opening.helpers.includes(id));
      if (helper) lendHand(player, opening, helper);
    }
    // This keeps the list as it was before the withdrawals, since withdraw puts a new array in its
    // place. So a guild whose last call ends now gets its next one at a later turn.
    const { all } = calls(guild);
    for (const { id } of all.filter(({ endsMs }) => endsMs <= world.nowMs)) withdraw(world, guild, id);
    if (!all.length && others.length) {
      const one = { id: oneOf(others), type: 1, endsMs: world.nowMs + othersCallMs, helpers: [] };
      calls(guild).all.push(one);
      call(world, guild, one.id);
    }
  }),

  cheats: {
    box: {
      about: 'loại rương (1-3) và số rương',
      run(player, [type = 1, count = 1]) {
        boxes(player).held[type - 1] += count;
        player.changed();
        tellBoxes(player);
      },
    },
    openbox: {
      about: 'rương đang mở sẽ mở xong ngay',
      run(player) {
        const { opening } = boxes(player);
        // The end is set to now, which the check on taking already accepts.
        if (opening) opening.endsMs = player.world.nowMs;
        player.changed();
        tellBoxes(player);
      },
    },
    signs: {
      about: 'thêm bấy nhiêu người điểm danh',
      run({ world, id }, [count = 5]) {
        const guild = guildOf(world, id);
        // The player himself is left out, so that he can still sign. Without a guild the list is
        // empty, and the loop never reaches signIn.
        for (const one of guild?.members.filter((member) => !signs(world, guild).signed.includes(member.id) && member.id !== id).slice(0, count) ?? [])
          signIn(world, guild!, one.id);
      },
    },
  },
};

/** A box for a member who has done something great. */
export function giveBox(player: Player, type: number): void {
  // The type counts from 1 and must have a place in held; a type of 4 would store NaN.
  boxes(player).held[type - 1] += 1;
  player.changed();
  tellBoxes(player);
}

/**
 * Does not look for a double sign: callers must make sure that the id is not yet in the list, or
 * it would count twice towards the chests.
 */
function signIn(world: World, guild: Guild, id: number): void {
  const { signed } = signs(world, guild);
  signed.push(id);
  serve(world, guild, id, sign.exp, sign.merit);
  tellGuild(world, guild, Commands.MSG_GANG, signCount, { gangSginNum: signed.length }, SignAct.count);
}

function tellAll(player: Player): void {
  const { world, id } = player;
  const guild = guildOf(world, id);
  if (!guild) return;
  tellSign(player);
  tellBoxes(player);
  // Calls come from two places: here those kept with the guild, and below those of the players
  // present, read from their own boxes.
  for (const one of calls(guild).all) if (!one.helpers.includes(id)) tellCall(player, one.id);
  for (const other of presentOf(world, guild)) if (callsFor(other, id)) tellCall(player, other.id);
}

const canBeHelped = ({ nowMs }: World, { endsMs, helpers }: Opening): boolean => endsMs > nowMs && helpers.length < mostHelpers;

/** Whether a player calls for help that somebody can still give. */
function callsFor(player: Player, helper: number): boolean {
  const { opening, invitedMs } = boxes(player);
  return helper !== player.id && invitedMs > 0 && opening !== null && canBeHelped(player.world, opening) && !opening.helpers.includes(helper);
}

function tellSign(player: Player): void {
  player.answer(ActionId.sendXianmengJoin, [1, taken(player).hasSigned, taken(player).mask]);
}

function tellBoxes(player: Player): void {
  // After the three counts come the end, the type and the time of the call, with 0 for what there
  // is not. A new player who has just started his first box sends 0, 0, 0, the end, 1, 0.
  const { held, opening, invitedMs } = boxes(player);
  const dates = [opening?.endsMs ?? 0, invitedMs].map((ms) => (ms ? longDate(ms) : 0));
  player.answerText(StringId.xianMengBox, [BoxText.state, ...held, dates[0], opening?.type ?? 0, dates[1]].join('<'));
}

const tellCall = (player: Player, id: number): void => player.answerText(StringId.xianMengBox, [BoxText.invitation, id, nameOf(player.world, id)].join('<'));

/**
 * Only spreads the news; the caller must already have stored the call, in invitedMs or in the
 * guild's list.
 */
function call(world: World, guild: Guild, id: number): void {
  for (const player of presentOf(world, guild)) if (player.id !== id) tellCall(player, id);
}

/**
 * For a player the filter finds nothing, and the message alone matters. His invitedMs is left as
 * it is, so callers that end the call for good clear it themselves, while one who merely goes away
 * keeps it.
 */
function withdraw(world: World, guild: Guild, id: number): void {
  const kept = calls(guild);
  kept.all = kept.all.filter((one) => one.id !== id);
  world.changed();
  for (const player of presentOf(world, guild)) player.answerText(StringId.xianMengBox, `${BoxText.withdrawn}<${id}`);
}

/** A helping hand, once for each box. */
function help(player: Player, id: number, world: World): void {
  const guild = guildOf(world, player.id);
  if (!guild || id === player.id) return;
  const owner = world.players.get(id);
  // A player in the world has his box in his own memory; for anyone else the guild's list is
  // searched.
  const opening = owner ? boxes(owner).opening : calls(guild).all.find((one) => one.id === id);
  // The result is 1 for a help given, 2 for one given before and 3 when none can be given. In each
  // case the invitation is taken off the helper's list.
  const tell = (result: number): void => {
    player.answer(ActionId.toXianmengBoxQuery, [BoxEvent.helped, result]);
    player.answerText(StringId.xianMengBox, `${BoxText.withdrawn}<${id}`);
  };
  // He may have left the guild meanwhile.
  if (!opening || !memberOf(guild, id) || !canBeHelped(world, opening)) return tell(3);
  if (opening.helpers.includes(player.id)) return tell(2);
  if (owner) lendHand(owner, opening, player.id);
  else opening.helpers.push(player.id);
  award(player, rewardsOf(thanks));
  tell(1);
}

function lendHand(owner: Player, opening: Opening, helper: number): void {
  const { world } = owner;
  // The timer comes here without having checked, so a box that is done or has all its helpers must
  // be turned away.
  if (!canBeHelped(world, opening)) return;
  opening.helpers.push(helper);
  // The end may fall before now: with 50 seconds left on a box of 10 minutes, one help opens it.
  opening.endsMs -= helpSaves * opensIn[opening.type - 1];
  owner.changed();
  owner.answer(ActionId.toXianmengBoxQuery, [BoxEvent.opening, longDate(opening.endsMs), opening.type]);
  owner.answerText(StringId.xianMengBox, [BoxText.helpers, 0, nameOf(world, helper)].join('<'));
  const guild = guildOf(world, owner.id);
  // The help just given may have been the fifth or have finished the box; then nobody else should
  // be asked.
  if (guild && !canBeHelped(world, opening)) withdraw(world, guild, owner.id);
}

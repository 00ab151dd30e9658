/*
 * Keeps the titles a player owns, which one he wears, and until when it is shot down. Requests
 * arrive under one command and are passed on by their first byte to raise, wear, take off or list
 * titles. The worn title is marked by its equip flag, and show turns that flag into the look
 * others see, or into none while the fall lasts. Falling leaves the flag alone, so the title
 * returns by itself once the time is over.
 */
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { raiseRequest, TittleAct, tittleInfo, wearRequest } from '#modules/profiletittle/ProfileTittleRecords';
import { tittleTypes } from '#modules/profiletittle/ProfileTittleStringTable';
import { type OwnedTitle, titles } from '#modules/profiletittle/titles';
import { chance, oneOf } from '../server/chance';
import { type Looks, mayWear, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { asks } from '../server/requests';
import { longDate } from '../server/roleOf';
import { rows, titleToken } from '../tables/title';

interface Titles {
  owned: Looks<OwnedTitle>;
  /** Until then the worn one is shot down. */
  fallUntilMs: number;
}
const titlesOf = (player: Player): Titles => player.memory('profiletittle', () => ({ owned: {}, fallUntilMs: 0 }));
const all = Object.values(rows);
/**
 * Only titles without a platform are dropped by monsters; the cheat below hands out tokens for all
 * of them.
 */
const forAll = all.filter(({ platform }) => !platform);
/** Tokens once had other numbers. */
const oldToken = 970_020_950;
const oldTokens = 5;

/**
 * Each id is sent together with its saved fields. An id he does not own goes out with the id
 * alone.
 */
const tell = (player: Player, act: number, ids: readonly number[]): void => player.send(
  Commands.MSG_ACHIEVE, tittleInfo, ids.map((id) => ({ tittleID: id, ...titlesOf(player).owned[id] })), act,
);
const tellFall = (player: Player): void =>
  player.send(Commands.MSG_ACHIEVE, int64, isFallen(player) ? longDate(titlesOf(player).fallUntilMs) : 0, TittleAct.fall);
const isFallen = (player: Player): boolean => titlesOf(player).fallUntilMs > player.world.nowMs;

/** Everybody sees the worn title, unless it was shot down. */
function show(player: Player): void {
  // At most one title has equip set, which wear sees to, so the first one found is the worn one.
  // Without any the look becomes 0.
  const worn = Object.entries(titlesOf(player).owned).find(([, { equip }]) => equip)?.[0] ?? 0;
  player.looks.profiletittleid = isFallen(player) ? 0 : Number(worn);
  player.showLooks();
}

/** What was shot down comes back. */
function awaitEnd(player: Player): void {
  // The end is checked again when the timer fires, as a later fall may have moved it. Shot down
  // for 60 seconds at second 0 and again at second 30, the first timer finds the end at 90 and
  // does nothing; the second one shows the title.
  if (isFallen(player)) player.later(titlesOf(player).fallUntilMs - player.world.nowMs, (now) => { if (!isFallen(now)) show(now); });
}

/** Titles. */
export const feature: Feature = {
  functions: { PROFILE_TITLE: { name: 'Danh Hiệu', level: 15, icon: ['ribbon-medal', 'gold'] } },
  pictures: Object.fromEntries(
    tittleTypes.flatMap(([text, picture], i) => [
      [`profiletitle/img_ch_name${picture}.png`, { w: 200, h: 32, text }],
      [
        `profiletitle/img_ch_tt${picture}.png`,
        {
          w: 90,
          h: 90,
          emblem: (['laurel-crown', 'calendar', 'asian-lantern', 'trophy-cup', 'paper-crane', 'crown'] as const)[i],
          tone: (['jade', 'blue', 'red', 'gold', 'violet', 'pink'] as const)[i],
        },
      ],
    ]),
  ),

  login(player) {
    // Old tokens in the bag get their present number: 970020951 becomes the token of title 1, and
    // so on up to 970020955 for title 5. Items outside that range are left alone, so running this
    // at each login does no harm.
    for (const item of player.bag.items) if (item.type > oldToken && item.type <= oldToken + oldTokens) item.type = titleToken(item.type - oldToken);
    // It may have come back while he was away.
    if (titlesOf(player).fallUntilMs) show(player);
    awaitEnd(player);
  },

  commands: {
    [Commands.MSG_ACHIEVE]: (player, body) => {
      const act = body.readUint8();
      // The act was only peeked at. Reading starts over, because the replies parse the body from
      // its beginning. An act without a reply is ignored.
      body.pos = 0;
      replies[act]?.(player, body, player.world);
    },
  },

  strengthens({ features }, { nowMs }) {
    // This works on the saved data alone, so the defaults stand in for a player who has never had
    // a title.
    const { owned = {}, fallUntilMs = 0 } = (features.profiletittle ?? {}) as Partial<Titles>;
    // While the fall lasts the whole list is empty, not just the worn title's share.
    return fallUntilMs > nowMs ? [] : strengthFrom(titles, owned);
  },

  fell(_monster, lay, isBoss) {
    // A boss lays two tokens of one title each time; other monsters lay a single one, and seldom.
    if (isBoss || chance(0.03)) lay(titleToken(oneOf(forAll).id), isBoss ? 2 : 1);
  },

  cheats: {
    titles: {
      about: 'số Lệnh của mỗi danh hiệu',
      run: (player, [amount = 30]) => player.bag.award(...all.map(({ id }): [number, number] => [titleToken(id), amount])),
    },
    titlefall: {
      about: 'danh hiệu bị bắn hạ trong bao nhiêu giây (0: hết ngay)',
      run(player, [seconds = 60]) {
        // With 0 seconds the end is now, which no longer counts as fallen, so the title is shown
        // again at once.
        titlesOf(player).fallUntilMs = player.world.nowMs + 1000 * seconds;
        player.changed();
        show(player);
        tellFall(player);
        awaitEnd(player);
      },
    },
  },
};

const replies: NonNullable<Feature['commands']> = {
  [TittleAct.query]: (player) => tell(player, TittleAct.query, Object.keys(titlesOf(player).owned).map(Number)),
  [TittleAct.fall]: tellFall,
  [TittleAct.raise]: asks(raiseRequest, (player, { tittleID, type }) => {
    // Only a raise that succeeded is answered, with the title's new state.
    if (raise(player, titles, titlesOf(player).owned, tittleID, { star: 0, equip: false }, type === 1)) tell(player, TittleAct.raise, [tittleID]);
  }),
  [TittleAct.wear]: asks(wearRequest, (player, { tittleID }) => wear(player, tittleID, true)),
  [TittleAct.takeOff]: asks(wearRequest, (player, { tittleID }) => wear(player, tittleID, false)),
};

/**
 * Puts a title on or takes it off, keeping at most one worn. With 3 worn, putting on 7 sets 7 and
 * clears 3; a late request to take off 3 then leaves 7 as it is. The flags must be set before tell
 * and show, which both read them.
 */
function wear(player: Player, id: number, isOn: boolean): void {
  const { owned } = titlesOf(player);
  if (!mayWear(player, titles, owned, id)) return;
  // Taking one off leaves alone what was put on since.
  for (const [other, title] of Object.entries(owned)) title.equip = Number(other) === id ? isOn : title.equip && !isOn;
  player.changed();
  tell(player, isOn ? TittleAct.wear : TittleAct.takeOff, [id]);
  show(player);
}

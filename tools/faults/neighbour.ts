/*
 * Runs a second player inside the host's world without a page of her own, and counts one ware
 * across all players. `meet` lists the deeds that are possible at this moment, does one picked by
 * `below` and returns its name. Most deeds are written out as request bytes and handed to the
 * features' handlers under her name. `hear` fills the shared list from which one deed replays
 * requests. `gained` keeps a running total in the world's memory, and `surplus` subtracts it from
 * what lies in bags, letters and trades.
 */
import { actionRequest } from '#game/net/ActionRecords';
import { Commands } from '#game/net/Commands';
import { type Field, int64, restText } from '#game/net/record';
import { XByteArray } from '#game/net/XByteArray';
import { AuctionAct, buyRequest, Listing, sellRequest, unsaleRequest } from '#modules/auction/AuctionRecords';
import { EmailAct } from '#modules/email/EmailRecords';
import { FriendAct, friendMessage } from '#modules/friends/FriendsRecords';
import { Choice, TroopAct, troopRequest } from '#modules/teamup/TeamUpRecords';
import { GangAct } from '#modules/xianmeng/XianmengRecords';
import type { PlayerFile, SavedPlayer } from '#sandbox/players/PlayerFile';
import type { Feature } from '#sandbox/server/Feature';
import { groupOf, posedTo } from '#sandbox/server/groups';
import { guildOf } from '#sandbox/server/guilds';
import type { Player } from '#sandbox/server/Player';
import { mayHurt } from '#sandbox/server/fighting';
import type { World } from '#sandbox/server/World';
import { WARE } from './ware';

const OWN = 'ngoc';

interface Trade { tradeId: number; itemType: number; num: number; ownerId: number }
interface Held { type: number; amount: number; id: number; position: number }
type Letter = Record<'id' | 'isHaveAttach' | 'itemID' | 'itemCount', number> & { isOld?: boolean };

/** How much of her ware has ever been won or bought from a shop. */
const made = (world: World): { sum: number } => world.memory('wares', () => ({ sum: 0 }));
const tradesOf = (world: World): readonly Trade[] => world.memory('auction', () => ({ trades: [] as Trade[] })).trades;
/**
 * A player without any saved mail counts as one with no letters, so callers need no check of their
 * own.
 */
const lettersOf = ({ features }: SavedPlayer): readonly Letter[] => (features.email as { mails: Letter[] } | undefined)?.mails ?? [];
const itemsOf = ({ features }: SavedPlayer): readonly Held[] => (features.bag as { items: Held[] } | undefined)?.items ?? [];

export const ledgerOfWares: Feature = {
  // Pieces that come in as old add nothing: counting them again would raise the sum and make
  // `surplus` smaller by as much.
  gained(player, type, amount, isOld) { if (type === WARE && !isOld) made(player.world).sum += amount; },
};

/** What players have asked lately, for her to do the same. */
const heard: { command: number; body: Uint8Array }[] = [];
const MOST_HEARD = 200;
export function hear(command: number, body: Uint8Array): void {
  // The bytes are copied, so a caller that goes on using its buffer does not change what is
  // replayed later.
  heard.push({ command, body: body.slice() });
  // The oldest request goes first: with 200 kept, the next one pushes out the first.
  if (heard.length > MOST_HEARD) heard.shift();
}

/**
 * Another player on the same host, of whom only the host knows: she trades with him, goes where he goes, is in his troop and his
 * guild, fights him, and does what she has seen him do.
 */
export function meet(world: World, players: PlayerFile, account: string, below: (limit: number) => number): string | undefined {
  const him = players.find(account);
  if (!him) return undefined;
  const her = present(world, players);
  // Offers one request to every feature in turn, and those without a handler for it are passed
  // over. An action is decoded once and goes to the handlers by its action number; any other
  // command gets the raw body to read for itself.
  const send = (command: number, body: XByteArray): void => {
    body.pos = 0;
    const action = command === Commands.MSG_ACTION ? actionRequest.read(body) : undefined;
    for (const { commands, actions } of world.features) {
      // The feature before may have read the body to its end, and the next one has to start at the
      // first byte again.
      body.pos = 0;
      if (action) actions?.[action.action]?.(her, action.values, action.action);
      else commands?.[command]?.(her, body, world);
    }
  };
  // With an `act`, one byte for it goes before the layout. Troop and friend requests pass
  // undefined, because their layouts carry the act as a field.
  const ask = <T>(command: number, act: number | undefined, layout: Field<T>, values: T): void => {
    const body = new XByteArray();
    if (act !== undefined) body.writeByte(act);
    layout.write(body, values);
    send(command, body);
  };
  const trade = <T>(act: number, layout: Field<T>, values: T): void => ask(Commands.MSG_AUCTIONHOUSE, act, layout, values);
  const troop = (act: number, value1 = 0, value2 = 0, value3 = 0): void =>
    ask(Commands.MSG_TEAMUP, undefined, troopRequest, { act, value1, value2, value3, value4: 0 });
  // Only a pile at position 1 is offered for sale; the same ware at another position is passed
  // over.
  const item = itemsOf(her.saved).find(({ type, position }) => type === WARE && position === 1);
  // The order of the ids decides which list is whose: his come first, hers second. The groups and
  // guilds below are taken apart in the same way.
  const [his, hers] = [him.id, her.id].map((id) => tradesOf(world).filter(({ ownerId }) => ownerId === id));
  const letter = lettersOf(her.saved).find(({ isHaveAttach }) => isHaveAttach);
  const there = world.players.get(him.id);
  const [hisGroup, herGroup] = [him.id, her.id].map((id) => groupOf(world, id));
  const [hisGuild, herGuild] = [him.id, her.id].map((id) => guildOf(world, id));
  const [question] = posedTo(world, her.id);
  // An entry is a function if the deed can be done now, and otherwise something falsy that is
  // filtered out below. Some conditions draw from `below` themselves, so numbers are used up here
  // even for deeds that are not chosen: she can leave her troop only when `below(4)` gives 0.
  const deeds: Record<string, unknown> = {
    sells: item && (() => trade(AuctionAct.sell, sellRequest, { item: item.id, price: Listing.leastPrice, count: 1 + below(Math.min(5, item.amount)) })),
    buys: his.length > 0 && (() => trade(AuctionAct.buy, buyRequest, { type: 1, tradeId: his[0].tradeId, count: 1 + below(his[0].num) })),
    'takes back': hers.length > 3 && (() => trade(AuctionAct.unsale, unsaleRequest, { type: 1, tradeId: hers[0].tradeId })),
    'opens a letter': letter && (() => ask(Commands.MSG_EMAIL, EmailAct.award, int64, letter.id)),
    'comes to him': there?.room && her.room !== there.room && (() => world.bring(her, there.room!, there.column, there.row)),
    'strikes him': there?.room && her.room === there.room && mayHurt(her, there) && (() => there.hurt(1 + below(there.life), her)),
    'calls him into her troop': there && !hisGroup && (() => {
      // The invitation needs a troop to invite into, so one is founded first if she has none.
      if (!herGroup) troop(TroopAct.create);
      troop(TroopAct.invite, him.id);
    }),
    'asks to join his troop': hisGroup && !herGroup && (() => troop(TroopAct.join, hisGroup.id)),
    answers: question && (() => troop(TroopAct.answer, question.joins, below(3) ? Choice.agree : Choice.refuse, question.group.leader)),
    'leaves her troop': herGroup && !below(4) && (() => troop(TroopAct.leave)),
    'makes friends with him': () =>
      ask(Commands.MSG_FRIENDS, undefined, friendMessage, { act: below(4) ? FriendAct.add : FriendAct.remove, value1: him.id, value2: 1, name: '' }),
    'joins his guild': hisGuild && !herGuild && (() => ask(Commands.MSG_GANG, GangAct.join, int64, hisGuild.id)),
    'founds a guild': !herGuild && !below(3) && (() => ask(Commands.MSG_GANG, GangAct.create, restText, `Ngọc ${below(1e6)}`.replace(' ', ''))),
    'calls him into her guild': herGuild && !hisGuild && (() => ask(Commands.MSG_GANG, GangAct.recruit, restText, him.name)),
    'does the same as he':
      heard.length > 0 &&
      (() => {
        // One to five requests are replayed, each drawn anew, so the same one can come twice. They
        // run as hers, whoever sent them first.
        for (let times = 1 + below(5); times > 0; times--) {
          const { command, body } = heard[below(heard.length)];
          // The handlers get a copy, so the kept bytes stay as they were heard.
          send(command, new XByteArray(body.slice()));
        }
      }),
  };
  // Making friends has no condition, so this list has at least one entry and the draw below finds
  // a deed.
  const open = Object.entries(deeds).filter((entry): entry is [string, () => void] => Boolean(entry[1]));
  const [name, deed] = open[below(open.length)];
  deed();
  return name;
}

/**
 * Returns her as she stands in the world, or brings her in from her saved state, which is created
 * if there is none. Calling it again while she is there changes nothing.
 */
function present(world: World, players: PlayerFile): Player {
  const saved = players.find(OWN) ?? players.create(OWN, 'Hàng Xóm', 1);
  const known = world.players.get(saved.id);
  if (known) return known;
  const player = world.personOf(saved);
  // Taken before she joins, since a bag that appears on joining would make her look like an old
  // acquaintance.
  const isFirst = !saved.features.bag;
  world.join(player);
  world.greet(player, isFirst);
  // Only a player without a bag is fitted out; otherwise each return would bring her another 60
  // wares.
  if (isFirst) for (const cheat of ['level 80', 'recharge 100000', `give ${WARE} 60`]) world.cheat(player, cheat);
  return player;
}

/** Wares that are there, with whoever and wherever they lie, beyond those that have ever come into the world. */
export function surplus(world: World, players: PlayerFile): number {
  // Saved players without an account are left out, and so are the trades they own.
  const own = players.all().filter(({ account }) => account);
  // Bags, letters and trades all become pairs of type and amount, to be summed in one go. A letter
  // counts only while its attachment is still in it and is marked old, which matches `gained`,
  // where only what is not old enters the sum.
  const held = own
    .flatMap((player) => [
      ...itemsOf(player).map(({ type, amount }) => [type, amount]),
      ...lettersOf(player)
        .filter(({ isOld, isHaveAttach }) => isOld && isHaveAttach)
        .map(({ itemID, itemCount }) => [itemID, itemCount]),
    ])
    .concat(
      tradesOf(world)
        .filter(({ ownerId }) => own.some(({ id }) => id === ownerId))
        .map(({ itemType, num }) => [itemType, num]),
    );
  // With 60 wares in a bag, 5 in a trade and a sum of 60, this gives 5: more are there than ever
  // came in. Below zero means that some have been used up or are gone.
  return held.reduce((sum, [type, amount]) => sum + (type === WARE ? amount : 0), 0) - made(world).sum;
}

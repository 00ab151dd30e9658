/*
 * Lets two players in the square of the main city, or one alone, make a transfer that earns a
 * prize. Asking puts a request with a timer into a set shared by the world; an answer, the timer
 * or a departure takes it out again. An accepted request becomes a transfer: it is counted for the
 * day, noted as due, and both stand under a status for thirty seconds. Only when that status is
 * gone does settle pay what is due. Made-up rivals take part as partners, but they are sent no
 * messages and earn nothing.
 */
import { rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import { StringUtils } from '#game/utils/StringUtils';
import { TransferContent } from '#modules/hefuactchuangong/contents';
import { HeFuActChuanGongStringTable as T } from '#modules/hefuactchuangong/HeFuActChuanGongStringTable';
import {
  Answer,
  AWAY,
  CENTER,
  HELP_PRIZE,
  isInSquare,
  Kind,
  MOST,
  NEED_COST,
  NEED_RECHARGE,
  Outcome,
  partsOf,
  prizeOf,
  Query,
  Told,
  TRANSFER,
  TRANSFERRING,
} from '#modules/hefuactchuangong/transfer';
import { mainCity } from '../maps';
import { timesADay } from '../priceList';
import { activities } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Fighter } from '../server/Fighter';
import { levelsOf } from '../server/levels';
import { Player } from '../server/Player';
import { headOf, professionOf } from '../server/roleOf';
import { Rival } from '../server/Rival';
import { isOfHere, isRival } from '../server/rivals';
import { perUnit } from '../server/purchases';
import { shuns } from '../server/ties';
import type { World } from '../server/World';
import { rechargedToday, spentToday } from './account';

const lastsMs = 30_000;
/** Who was hit a moment ago is not idle. */
const calmMs = 10_000;
/** Players whom nobody plays think it over for so long. */
const thinksMs = 2000;
/** What nobody has answered is over then. */
const staysMs = 30_000;
const leading = 3188;
const ask = 13;
const answerAct = 14;
/** Those made up who stand in the square: the others stand elsewhere in the city. */
const [from, to] = [16, 21];

/**
 * Asker and partner are ids. The function end calls off the timer that askFor has set. Whoever
 * removes a request must call it too, or the timer would later report a request that was already
 * answered.
 */
interface Request {
  asker: number;
  partner: number;
  kind: number;
  end(): void;
}

/** What somebody has coming: the transfer is made, its prize waits until he asks for it. */
interface Due {
  partner: number;
  isAsker: number;
  kind: number;
}

const requests = (world: World) => world.shared('transfer requests', () => new Set<Request>());
/**
 * Transfers are counted when they begin, helps when they are settled.
 */
const today = (player: Player) => player.daily('transfers', () => ({ exp: 0, cultivation: 0, help: 0 }));
const due = (player: Player) => player.memory('transfers', () => ({ prizes: [] as Due[] })).prizes;
/**
 * Whatever is not exp counts as cultivation, which is why askFor turns away unknown kinds before
 * it gets here.
 */
const nameOf = (kind: number): 'exp' | 'cultivation' => (kind === Kind.exp ? 'exp' : 'cultivation');
const tell = (player: Player, ...values: number[]): void => player.answerText(StringId.actInfo, [leading, TRANSFER, ...values].join('|'));

/**
 * Asked when a request is made and again when it is accepted. The calm must last longer than
 * calmMs: who was hit at 5,000 is idle from 15,001 on.
 */
const isIdle = (one: Fighter): boolean =>
  one.isAlive && !one.hasStatus(TRANSFERRING) && one.world.nowMs - one.hurtAtMs > calmMs && one.room?.id === mainCity && isInSquare(one);
/**
 * The search round the centre only gathers fighters; isIdle then decides who really stands in the
 * square. If the city is not open, the list is empty.
 */
const idleIn = (world: World): (Player | Rival)[] =>
  (world.openRoom(mainCity)?.fighters(CENTER, 2 * AWAY) ?? []).filter(
    (one): one is Player | Rival => (one instanceof Player || one instanceof Rival) && isIdle(one),
  );

/** Players who stand together in the square make each other stronger, after servers were merged. */
export const feature: Feature = {
  functions: { HEFUACT: { name: 'Hợp Server', place: 'festivals', level: 50, icon: ['three-friends', 'red'], activitytime: 1 } },
  pictures: { 'hefuactchuangong/img_bonus.png': { w: 60, h: 24, text: '+50%' } },
  activities: {
    [TransferContent.transfer]: {
      tells(player) {
        const { exp, cultivation, help } = today(player);
        return { expNum: exp, xiuweiNum: cultivation, helpNum: help, lev: player.level, zhuanshengLev: levelsOf(player.saved).rebirth };
      },
      asks: { [Query.award]: settle, [Query.status]: tellStatus },
      acts: {
        [ask]: (player, _activity, [, kind, id]) => {
          const refusal = askFor(player, kind, id);
          // askFor gives back a text when it refuses and undefined when the request is on its way
          // or the transfer has begun.
          if (refusal) player.tip(refusal);
        },
        [answerAct]: (player, _activity, [, id, reply, kind]) => decide(player, id, reply, kind),
      },
    },
  },

  actions: {
    [ActionId.toQueryIdleUser]: (player) => {
      // People are parted by "<" and their fields by ">", so two of them look like
      // 0|7>An>…<9>Binh>…, and nobody idle leaves just "0|". The player who asks is listed as well
      // while he is idle.
      player.answerText(StringId.idleUser, `0|${idleIn(player.world).map(({ id, saved, name }) => {
        const { headunreal, headframeunreal } = headOf(saved);
        return [id, name, headunreal, headframeunreal, professionOf(saved)].join('>');
      }).join('<')}`);
    },
  },

  /** A higher level brings more. */
  levelled(player) {
    if (activities.runs(player.world, TRANSFER)) activities.tell(player, TRANSFER);
  },

  opened(room) {
    // Copies of the city get no rivals.
    if (room.id !== mainCity || room.copy) return;
    const rivals = room.world.file.all().filter((one) => isRival(one) && isOfHere(one)).slice(from, to);
    for (const [i, rival] of rivals.entries()) {
      // Five rivals stand in a row three nodes apart, at columns -6, -3, 0, 3 and 6 from the
      // centre. A spot without a region stays empty.
      const at = { column: CENTER.column - 6 + 3 * i, row: CENTER.row - 3 };
      if (room.region(at.column, at.row)) room.addRival(rival, { ...at, team: 0 });
    }
  },

  left(player) {
    // A Set may lose the current entry while it is being walked through, so drop can delete here.
    // The id of the one who leaves is passed on so that he is not told.
    for (const request of requests(player.world)) if (request.asker === player.id || request.partner === player.id) drop(player.world, request, player.id);
    const partner = partners(player.world).get(player.id);
    if (partner === undefined) return;
    // Who transfers alone is his own partner. He then counts as having no other, so nobody is
    // stopped twice or told that he has gone.
    const other = partner === player.id ? undefined : find(player.world, partner);
    for (const one of [player, other]) if (one) stop(one);
    // The screen of who stays is free again, and his prize is not lost.
    if (other instanceof Player) tell(other, Told.refused, player.id, 0);
  },
};

/** Who stands with whom. */
const partners = (world: World) => world.shared('transfers', () => new Map<number, number>());
/**
 * Players are found wherever they are, rivals only in the main city. Other actors there, such as
 * monsters, are never partners.
 */
const find = (world: World, id: number): Player | Rival | undefined => {
  const one = world.players.get(id) ?? world.openRoom(mainCity)?.actor(id);
  return one instanceof Player || one instanceof Rival ? one : undefined;
};

/** Why somebody can have no further transfer of a kind today. */
function limit(player: Player, kind: number): string | undefined {
  const done = today(player)[nameOf(kind)];
  if (done >= MOST) return kind === Kind.exp ? T.noExpLeft : T.noCultivationLeft;
  // The first transfer of each kind is free. From the second on, exp asks for KNB spent today and
  // cultivation for a recharge today.
  if (!done) return undefined;
  if (kind === Kind.exp) return spentToday(player) >= NEED_COST ? undefined : StringUtils.format(T.goldForSecond, NEED_COST);
  return rechargedToday(player) >= perUnit * NEED_RECHARGE ? undefined : T.supportForSecond.replace('%1', String(NEED_RECHARGE));
}

function askFor(player: Player, kind: number, id: number): string | undefined {
  const { world } = player;
  if (kind !== Kind.exp && kind !== Kind.cultivation) return T.notSent;
  const refusal = limit(player, kind);
  if (refusal) return refusal;
  const partner = find(world, id);
  if (!isIdle(player)) return 'Hãy đứng yên giữa quảng trường';
  if (!partner || !isIdle(partner)) return 'Người này đã rời đi hoặc đang bận';
  // With himself there is nobody to ask: the transfer begins at once, without a request.
  if (partner === player) return void begin(player, player, kind);
  // Only a second request to the same partner is refused. Several partners may be asked at a time,
  // since accept tests again whether both are idle.
  if ([...requests(world)].some((one) => one.asker === player.id && one.partner === id)) return 'Hãy chờ người này trả lời';
  const isMadeUp = partner instanceof Rival;
  // A rival accepts when his timer runs out, after two seconds; a player's request lapses when his
  // does, after thirty.
  const request: Request = {
    asker: player.id,
    partner: id,
    kind,
    end: world.after(isMadeUp ? thinksMs : staysMs, () => (isMadeUp ? accept(world, request) : drop(world, request))),
  };
  requests(world).add(request);
  tell(player, Told.result, 1, id, 1);
  // A partner who shuns the asker gets no notice, while the asker has had the same answer as for
  // anybody else.
  if (partner instanceof Player && !shuns(partner.saved, player.id)) tell(partner, Told.request, player.id, Outcome.waiting, kind, 0);
  return undefined;
}

function decide(player: Player, asker: number, reply: number, kind: number): void {
  const { world } = player;
  const request = [...requests(world)].find((one) => one.asker === asker && one.partner === player.id && one.kind === kind);
  // The request may have lapsed while the partner was still looking at it, so he is told that it
  // is over.
  if (!request) return tell(player, Told.request, asker, Outcome.over, kind, 0);
  // Any reply other than accept counts as a refusal.
  if (reply === Answer.accept) return accept(world, request);
  request.end();
  requests(world).delete(request);
  const other = world.players.get(asker);
  if (other) tell(other, Told.result, 2, player.id, Outcome.refused);
}

function accept(world: World, request: Request): void {
  const { asker, partner, kind } = request;
  const [player, other] = [world.players.get(asker), find(world, partner)];
  // Tested again because time has passed since the asking: either may have left, been hit or begun
  // another transfer, and the asker may have used up his day. No limit is tested for the partner,
  // as helping does not count against his own transfers.
  if (!player || !other || !isIdle(player) || !isIdle(other) || limit(player, kind)) return drop(world, request);
  request.end();
  requests(world).delete(request);
  tell(player, Told.result, 2, partner, Outcome.accepted);
  begin(player, other, kind);
}

/** A request is over without an answer: both hear of it, but for the one who has gone. */
function drop(world: World, request: Request, gone = 0): void {
  const { asker, partner, kind } = request;
  request.end();
  requests(world).delete(request);
  // Rivals are not among the players, so nothing is sent to them.
  const [player, other] = [world.players.get(asker), world.players.get(partner)];
  if (player && asker !== gone) tell(player, Told.result, 2, partner, Outcome.over);
  if (other && partner !== gone) tell(other, Told.request, asker, Outcome.over, kind, 0);
}

function begin(player: Player, other: Player | Rival, kind: number): void {
  const { world } = player;
  // Counted at the start, so a transfer that is broken off still uses up one of the day.
  today(player)[nameOf(kind)] += 1;
  // The prize is noted before the thirty seconds have passed and so outlasts a departure. Each
  // side gets its own entry, and isAsker tells later which prize it is.
  due(player).push({ partner: other.id, isAsker: 1, kind });
  if (other instanceof Player && other !== player) due(other).push({ partner: player.id, isAsker: 0, kind });
  player.changed();
  // Alone there is one pair, else one for each direction, so that both find their partner in the
  // map.
  for (const [one, partner] of other === player ? [[player, player]] : [[player, other], [other, player]]) {
    partners(world).set(one.id, partner.id);
    one.setStatus(TRANSFERRING, { value: Number(one === player), keepMs: lastsMs, ...partsOf(partner.id) });
    // Sent to all players of the world, not just to those in the city, since the list of idle
    // people can be asked for from anywhere.
    for (const onlooker of world.players.values()) onlooker.answer(ActionId.idleUserToBusy, [one.id]);
  }
  world.after(lastsMs, () => [player, other].forEach(stop));
}

function stop(one: Fighter): void {
  // Nothing to delete means nothing to stop. Who transferred alone is passed in twice by the
  // timer, and the second call ends here.
  if (!partners(one.world).delete(one.id)) return;
  one.setStatus(TRANSFERRING);
}

/** Gives what was earned, once the transfer is over. */
function settle(player: Player): void {
  if (player.hasStatus(TRANSFERRING)) return;
  // splice(0) empties the list as it hands over the entries, so asking again cannot pay the same
  // transfer twice.
  for (const { partner, isAsker, kind } of due(player).splice(0)) {
    const isThanked = today(player).help < timesADay.helpsThanked;
    // The asker's prize goes by his level and rebirth at this moment, not at the start, and by
    // whether somebody else took part. A helper gets a fixed prize.
    const prize = isAsker
      ? prizeOf(kind, { level: player.level, rebirth: levelsOf(player.saved).rebirth }, partner !== player.id)
      : isThanked
        ? rewardsOf(HELP_PRIZE)
        : [];
    // What he has earned goes by his level, and whether he is thanked by the helps, before this one.
    tell(player, Told.done, partner, isAsker, kind);
    player.bag.award(...prize.map(({ item, num }): [number, number] => [item, num]));
    // Also counted when the help was not thanked. With a limit of n, the helps from 1 to n bring a
    // prize and later ones an empty list.
    if (!isAsker) today(player).help += 1;
  }
  player.changed();
}

/** Who comes back finds the requests that still wait, and what he has earned. */
function tellStatus(player: Player): void {
  for (const { asker, partner, kind } of requests(player.world)) if (partner === player.id) tell(player, Told.request, asker, Outcome.waiting, kind, 0);
  // settle itself holds back while the transfer status lasts, so this is harmless in the middle of
  // one.
  if (due(player).length) settle(player);
}

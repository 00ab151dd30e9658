/*
 * Runs the slaughter field on the server: it fills the room with gladiators, counts kills and
 * deeds, and turns deeds into merit. Kills, standing in the field and the sweep all end in gain,
 * which alone adds deeds, keeps to the day's cap and tells the player. The counts of the day and
 * of all time lie in two records of the player that are changed in place. eventOf holds the room,
 * the state and the end of the event.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { MapIdConst } from '#game/map/MapIdConst';
import { Commands } from '#game/net/Commands';
import { AbattoirAct, abattoirGain, abattoirInfo } from '../../modules/abattoir/AbattoirRecords';
import { AbattoirCount } from '../../modules/abattoir/AbattoirStringTable';
import { oneOf } from '../server/chance';
import { eventOf } from '../server/events';
import type { Feature } from '../server/Feature';
import { closedReason } from '../server/functions';
import type { MapRoom } from '../server/MapRoom';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { byAct } from '../server/requests';
import { longDate } from '../server/roleOf';
import { gladiators } from '../tables/monstertype.abattoir';
import { hasCard } from './account';

const fun = GameFunNumber.ABATTOIR;
const kingCard = 3;
/** So many deeds become one merit. */
const perMerit = 100;
const forPlayers = 3000;
const forStanding = 60;
const returnMs = 12_000;
const inCamp = 3;
/** Where the field's panel leads players. */
const middle = { column: 69, row: 71 };

const today = (player: Player) => player.daily('abattoir', () => ({ kills: 0, deeds: 0, isSwept: false }));
const ever = (player: Player) => player.memory('abattoir', () => ({ kills: 0 }));
/**
 * The cap depends on the card at this moment. If the card ends during the day, the result can be
 * below zero, which gain treats as nothing left.
 */
const left = (player: Player): number => (hasCard(player, kingCard) ? AbattoirCount.vipnum : AbattoirCount.novipnum) - today(player).deeds;

/** Camp warfare is there, and open to him. */
const isAtWar = (player: Player): boolean =>
  GameFunNumber.CAMPWARFARE in player.world.rows('distribute') && closedReason(player, GameFunNumber.CAMPWARFARE) === undefined;

/** The slaughter field: deeds up to a cap a day, or all of them at one press once camp warfare is open. */
export const feature: Feature = {
  functions: { ABATTOIR: { name: 'Bãi Tỉnh Mộng', level: 30 } },
  pictures: Object.fromEntries([...'0123456789'].map((digit) => [`abattoirtrace/img_pz_jbsz_${digit}.png`, { w: 22, h: 34, text: digit }])),
  events: {
    [fun]: {
      map: MapIdConst.ABATTOIR_MAP, rivals: 8, opens, told: tell,
      // Who has fallen rises anywhere.
      arrives: (player, room) => (player.room === room ? oneOf(room.camps) : undefined),
    },
  },

  commands: {
    [Commands.MSG_ABATTOIR]: byAct({
      [AbattoirAct.info]: tell,
      [AbattoirAct.enter]: (player) => eventOf(player.world, fun).enter(player),
      [AbattoirAct.leave]: (player) => eventOf(player.world, fun).leave(player),
      [AbattoirAct.sweep]: (player) => {
        const day = today(player);
        // A refused sweep leaves isSwept as it was, so he can try again later that day.
        if (!isAtWar(player) || day.isSwept) return player.tip('Không thể càn quét');
        day.isSwept = true;
        gain(player, left(player));
      },
    }),
  },

  killed(killer, victim) {
    // The check for a room matters: a victim in none would otherwise equal an event that has no
    // room, both being undefined.
    if (!(killer instanceof Player) || !victim.room || victim.room !== eventOf(victim.world, fun).room) return;
    // Counted before gain, which sends these numbers to the player. They rise even when the cap
    // leaves no deeds to win.
    today(killer).kills += 1;
    ever(killer).kills += 1;
    gain(killer, victim instanceof Monster ? (gladiators.find(({ id }) => id === victim.table.id)?.worth ?? 0) : forPlayers);
  },
};

/** Gladiators in every camp, the strongest furthest from the gate. Who only stands there gains too. */
function opens(room: MapRoom): void {
  const { camps } = room;
  for (const [i, { column, row }] of camps.entries()) {
    // Spreads the kinds evenly over the camps in their order: with 8 camps and 4 kinds, camps 0
    // and 1 get the first and camps 6 and 7 the last. Both lists must therefore be sorted already.
    const { id } = gladiators[Math.floor((i * gladiators.length) / camps.length)];
    for (let n = 0; n < inCamp; n++) room.addMonster({ type: id, column, row, radius: 5, respawnMs: returnMs });
  }
  for (const { id } of gladiators) room.addMonster({ type: id, ...middle, radius: 6, respawnMs: returnMs });
  const stand = (): void => {
    // Sets the next round before giving anything, so the rounds go on while the event is not open;
    // they just bring nothing then.
    room.after(1000 * AbattoirCount.timebuff, stand);
    for (const player of room.players) if (player.isAlive && eventOf(room.world, fun).isOpen) gain(player, forStanding);
  };
  room.after(1000 * AbattoirCount.timebuff, stand);
}

function gain(player: Player, amount: number): void {
  const day = today(player);
  const before = day.deeds;
  // Never lowers the count: a negative remainder becomes 0, and an amount above the remainder is
  // cut to it.
  day.deeds += Math.max(0, Math.min(amount, left(player)));
  // Compares whole hundreds before and after, so that remainders are not lost: from 2990 to 3050
  // deeds is 30 - 29 = 1 merit, though only 60 were added.
  const merit = Math.floor(day.deeds / perMerit) - Math.floor(before / perMerit);
  if (merit) player.bag.give(ItemResource.SPECIAL_JUNGONG, merit);
  player.changed();
  player.send(Commands.MSG_ABATTOIR, abattoirGain, { daykillnum: day.kills, dayarmnum: day.deeds, sumkill: ever(player).kills }, AbattoirAct.gain);
}

function tell(player: Player): void {
  // An end that is not set is passed on as it is, without being turned into a date.
  const { state, endsAtMs } = eventOf(player.world, fun);
  const { kills, deeds, isSwept } = today(player);
  player.send(
    Commands.MSG_ABATTOIR,
    abattoirInfo,
    { state, endsAt: endsAtMs && longDate(endsAtMs), daykillnum: kills, dayarmnum: deeds, sumkill: ever(player).kills, isSweep: isSwept },
    AbattoirAct.info,
  );
}

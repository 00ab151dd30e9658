/*
 * Lets holy beasts visit a temple in turn and honours who defeats them. The time of day gives the
 * turn, the turn picks a row of the table, and that row's map leads to the boss, so no present
 * beast is stored. A win drops the extra prizes, puts the winner at the head of a list kept for
 * the whole world and tells everybody online. The hall's state is sent when a player asks and
 * again when the beast falls.
 */
import { itemTypes } from '#game/items/itemTables';
import { rewardsOf } from '#game/items/rewards';
import { BossAct, bossNumbers, BossRequest, holyAward } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { BEAST_SORT, beastRow, type BeastPrize, prizesText, visitAt } from '#modules/shengshoudian/beasts';
import { bossesOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { byAct } from '../server/requests';
import { powerOf } from '../server/strengthOf';
import type { World } from '../server/World';
import type { BossRow } from '../tables/configboss';
import type { BeastRow } from '../tables/templeboss';
import { privilegesOf } from './valdprivilege';

const KEPT_PRIZES = 20;
/** Privileges that bring a further prize each. */
const MORE_PRIZES = [4011, 4021, 4031];
/**
 * One list for the whole world, newest prize first, cut to KEPT_PRIZES at every win.
 */
const prizesKept = (world: World): { list: BeastPrize[] } => world.memory('holybeasts', () => ({ list: [] as BeastPrize[] }));

const beasts = (world: World): BeastRow[] => Object.values(world.rows<BeastRow>('templeboss'));
/** Which beast is there, or comes next. */
const offsetOf = (world: World): number => visitAt(world.dayTimeMs).turn % beasts(world).length;
/**
 * visitAt names the present visit or the coming one; a start that still lies ahead means that the
 * temple is empty.
 */
const isVisiting = ({ dayTimeMs }: World): boolean => visitAt(dayTimeMs).from <= dayTimeMs;
/**
 * The boss on the map of the beast whose turn it is. Between visits this is already the next one,
 * so isHere checks the time as well.
 */
const rowNow = (world: World): BossRow => bossesOf(world).on(beastRow(offsetOf(world)).refreshmap!)[0];
const isHere = (world: World, row: BossRow): boolean => isVisiting(world) && row.id === rowNow(world).id;

/**
 * Sends the beast's offset and a text such as "500-1-0" for monster 500 being there. The middle
 * number is 0 between visits, and also while the boss has a time of return, as after its fall.
 */
function tell(player: Player): void {
  const { world } = player;
  const isThere = isVisiting(world) && !bossesOf(world).returnsAtMs(rowNow(world));
  player.send(
    Commands.MSG_FIGHTBOSS,
    bossNumbers,
    bossNumbers.make({ sort: BEAST_SORT, value2: offsetOf(world), text: `${rowNow(world).monsterid}-${Number(isThere)}-0` }),
    BossAct.holyHall,
  );
}

/** The temple of the holy beasts: one visits it at 9, 13, 17 and 21 h, for half an hour. */
export const feature: Feature = {
  functions: { SHENGSHOUDIAN: { name: 'Thánh Thú Điện', level: 200 } },
  // Takes the table in the same order as offsetOf, so an offset means the same beast in both. The
  // fields after beastRow replace any of the same name in it.
  bossRows: (world) =>
    beasts(world).map(({ monstertype, items, posx, posy, refreshtime }, offset) => ({
      ...beastRow(offset),
      items,
      monsterid: monstertype,
      posx,
      posy,
      refreshtime,
    })),

  bosses: {
    [BEAST_SORT]: {
      isHere,
      refusal: ({ world }, row) => (isHere(world, row) ? undefined : 'Thánh Thú chưa tới'),
      won(player, { items = '' }) {
        const { saved, world } = player;
        const [{ item }] = rewardsOf(items);
        // The extra prizes repeat the first item of the boss's list, one piece for each of these
        // privileges that he holds.
        for (const id of MORE_PRIZES) if (privilegesOf(saved).includes(id)) player.room?.drop(player, item, 1, player.id);
        const prize = { name: player.name, level: player.level, fightPower: powerOf(saved, world), desc: itemTypes.row(item)?.name ?? '' };
        const kept = prizesKept(world);
        kept.list = [prize, ...kept.list].slice(0, KEPT_PRIZES);
        world.changed();
        // Everybody online gets the new prize alone; the whole list goes to a player when he asks.
        for (const one of world.players.values())
          one.send(Commands.MSG_FIGHTBOSS, holyAward, { reserved: [0, 0, 0], text: prizesText([prize]) }, BossAct.holyNewAward);
      },
      asked(player) {
        tell(player);
        player.send(Commands.MSG_FIGHTBOSS, holyAward, { reserved: [0, 0, 0], text: prizesText(prizesKept(player.world).list) }, BossAct.holyAward);
      },
    },
  },

  killed(_killer, victim) {
    // Deaths on other maps, and victims without a table row, leave the hall's state unchanged and
    // need no message.
    if (victim.room?.id !== rowNow(victim.world)?.refreshmap || !('table' in victim)) return;
    for (const player of victim.world.players.values()) tell(player);
  },

  commands: {
    [Commands.MSG_FIGHTBOSS]: byAct({ [BossRequest.enterHolyTemple]: (player) => void bossesOf(player.world).fly(player, rowNow(player.world).id) }),
  },
};

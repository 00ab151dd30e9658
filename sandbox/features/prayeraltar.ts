/*
 * Runs a draw in which each altar has its own key, price and chances. One act serves it all: a
 * sub-number asks for lists of winners or picks an altar, and the altar's row must exist and its
 * card be held before anything is drawn. The result is noted first and told last, as `tells` sends
 * the noted altar and prizes.
 */
import { assign } from '#engine/assign';
import { AltarContent, ALTARS, chancesAt, LISTS, PRAY, STORE, WINNERS, WON } from '#modules/prayeraltar/contents';
import { activities } from '../server/activities';
import { chance } from '../server/chance';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { drawKeys } from '../tables/itemtype.draws';
import { hasCard } from './account';
import { drawFrom, othersDrew, tellWinners } from './draws';

/** The prayer altar: the dearer the incense, the more likely what is rare. */
export const feature: Feature = {
  functions: { PRAYERALTAR: { name: 'Cầu Nguyện', level: 30, icon: ['vine-flower', 'violet'] } },
  pictures: {
    ...Object.fromEntries(
      [1, 2, 3].flatMap((altar) =>
        (['vine-flower', 'campfire', 'sun-radiations'] as const).slice(altar - 1, altar).flatMap((emblem) => [
          [`prayeraltar/img_gcqd_fx${altar}.png`, { w: 64, h: 64, emblem, tone: 'gold' as const }],
          [`prayeraltar/img_gcqd_yz${altar}.png`, { w: 130, h: 130, emblem, tone: 'red' as const }],
        ]),
      ),
    ),
    ...Object.fromEntries([1, 2].map((i) => [`prayeraltar/img_gcqd_bz${i}.png`, { w: 48, h: 48, emblem: 'gold-bar' as const, tone: 'gold' as const }])),
  },
  activities: {
    [AltarContent.altars]: {
      acts: { 5: pray },
      tells: (_player, { altar = 0, prizes = [] }) => ({ altar, prizes }),
    },
  },
  fell(_monster, lay, isBoss) {
    if (isBoss && chance(0.5)) lay(drawKeys.incense);
  },
};

function pray(player: Player, activity: number, [, sub, value]: readonly number[]): void {
  const { world } = player;
  const main = activities.main(world, activity)!;
  if (sub === WINNERS) {
    othersDrew(world, LISTS[1], chancesAt(main.items ?? '', main.param1 ?? '', 0));
    // Value 1 asks for the player's own list, kept under his id; other values get the shared one.
    return value === 1 ? tellWinners(player, LISTS[0], `${LISTS[0]} ${player.id}`) : tellWinners(player, LISTS[1]);
  }
  // `PRAY` itself is altar 1 and `PRAY + 2` is altar 3; numbers above `ALTARS` find no row and end
  // here.
  const altar = sub - PRAY + 1;
  const row = altar <= ALTARS ? activities.row(world, activity, altar) : undefined;
  if (!row) return;
  // An empty or non-numeric condition turns into 0, which means that no card is asked for.
  const card = Number(row.giftcondition) || 0;
  if (card && !hasCard(player, card)) return player.tip('Cần có thẻ mới cầu nguyện được ở đây');
  const prizes = chancesAt(main.items ?? '', main.param1 ?? '', Number(row.condition));
  // The altar's `condition` sets the chances, `condition2` the key and `coupon` the price. If no
  // prize comes back, nothing is noted, told or counted as drawn.
  const prize = drawFrom(player, { key: Number(row.condition2), knb: Number(row.coupon), exp: 999, store: STORE, lists: LISTS, prizes }, value, 0);
  if (!prize) return;
  // Two of item 501 are noted as `501-2`. The note replaces that of the last draw, so only the
  // newest prizes are told.
  assign(activities.counted(player, activity), { altar, prizes: prize.map(({ item, num }) => `${item}-${num}`) });
  world.happens('drew', player, value, main.fun);
  activities.tell(player, activity, WON);
}

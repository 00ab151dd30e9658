/*
 * Decides who may fight the bosses of the spirit temples and the spirit dragons, and what a
 * victory costs. Temples use up chances that grow back by the hour, dragons an item from the bag.
 * For both, `refusal` looks at the day and `spent` at the means, while the price is taken in
 * `won`. Chances are read through `chancesOf`, which first adds those that have grown back.
 */
import { rewardsOf } from '#game/items/rewards';
import { BossAct } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { int64, times } from '#game/net/record';
import { SPIRIT_PRIVILEGES } from '#modules/valdprivilege/drops';
import { DRAGON_ITEM, DRAGON_SORT, dragonNeeds, dragonsOn, piecesOn, TEMPLE_CHANCES, TEMPLE_SORT, temples, typeOn } from '#game/boss/temples';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { longDate } from '../server/roleOf';
import type { BossRow } from '../tables/configboss';
import { spiritDragons, spiritTemples } from '../wilderness';
import { privilegesOf } from './valdprivilege';

/** A chance grows back after so long. */
const GROWS_MS = 3_600_000;
const own = new Set([...spiritTemples.flatMap(({ bosses }) => bosses), ...spiritDragons].map(({ id }) => id));

/**
 * One or zero for each privilege, in fixed order, so that the list can be summed here and packed
 * into bits in `tell`.
 */
const privilegesIn = ({ saved }: Player): number[] => SPIRIT_PRIVILEGES.map((id) => Number(privilegesOf(saved).includes(id)));
/** How many chances he can have: one more for each privilege. */
const mostOf = (player: Player): number => TEMPLE_CHANCES + privilegesIn(player).reduce((sum, held) => sum + held, 0);

/** The player's chances as they are now: those that have grown back are among them. */
function chancesOf(player: Player): { left: number; growsMs: number } {
  // A `growsMs` of 0 means that nothing is growing.
  const kept = player.memory('spiritTemples', () => ({ left: TEMPLE_CHANCES, growsMs: 0 }));
  // One round for each chance that is due. The next time is counted from the last due one, not
  // from now: due at 10:00 and read at 11:30, two chances are added if there is room, and the next
  // comes at 12:00.
  while (kept.growsMs && kept.growsMs <= player.world.nowMs) {
    kept.left += 1;
    kept.growsMs = kept.left < mostOf(player) ? kept.growsMs + GROWS_MS : 0;
  }
  return kept;
}

/** Others open at midnight: whoever is in one then may stay. */
const isOutside = ({ room }: Player, map?: number): boolean => room?.id !== map;

function tell(player: Player): void {
  const { left, growsMs } = chancesOf(player);
  // The second number holds the privileges as bits: the first and second together give 1 + 2 = 3.
  player.send(
    Commands.MSG_FIGHTBOSS,
    times(3, int64),
    [left, privilegesIn(player).reduce((bits, held, i) => bits | (held << i), 0), growsMs && longDate(growsMs)],
    BossAct.yuanshen,
  );
}

function setChances(player: Player, left: number): void {
  const kept = chancesOf(player);
  const most = mostOf(player);
  kept.left = Math.min(most, Math.max(0, left));
  // A clock already running is kept, or each victory would put off the next chance. At the full
  // number it stops.
  kept.growsMs = kept.left < most ? kept.growsMs || player.world.nowMs + GROWS_MS : 0;
  player.changed();
}

/** Temples of the primordial spirits, and their dragons. */
export const feature: Feature = {
  functions: {
    YUANSHENBOSS: { name: 'Điện Nguyên Thần', level: 130, celebrated: true },
    YUANSHENDRAGON: { name: 'Rồng Nguyên Thần', level: 140, celebrated: true },
  },
  bossRows: (world) => Object.values(world.rows<BossRow>('godcontinent')).filter(({ id }) => own.has(id)),
  bosses: {
    [TEMPLE_SORT]: {
      refusal(player, { refreshmap }) {
        const { serverDay } = player.world;
        const temple = temples.rows().find(({ mapid }) => mapid === refreshmap);
        // Whoever is not inside yet is refused if the map has no temple, if its type is not
        // today's, or if the server is still too young for it.
        return isOutside(player, refreshmap) && (!temple || temple.type !== typeOn(serverDay) || temple.openserverday > serverDay)
          ? 'Thần Điện này chưa mở'
          : undefined;
      },
      spent: (player) => (chancesOf(player).left > 0 ? undefined : 'Đã hết lượt vào Thần Điện'),
      won: (player) => setChances(player, chancesOf(player).left - 1),
      asked: tell,
    },
    [DRAGON_SORT]: {
      window: 'YUANSHENDRAGON',
      // As with the temples, a player already on the map is not refused when the day changes.
      refusal: (player, row) =>
        isOutside(player, row.refreshmap) && !dragonsOn(player.world.serverDay).some(({ id }) => id === row.id) ? 'Rồng này chưa tới hoặc đã đi' : undefined,
      spent: ({ bag }, row) => (bag.count(DRAGON_ITEM) >= dragonNeeds(row) ? undefined : 'Không đủ Long Châu'),
      won(player, row) {
        player.bag.take(DRAGON_ITEM, dragonNeeds(row));
        // The boss's row does not know the pieces of the day.
        for (const { item } of rewardsOf(piecesOn(player.world.serverDay, row.id).join(','))) player.room?.drop(player, item, 1, player.id);
      },
    },
  },
  privileged(player, id) {
    // This `own` is a single privilege and hides the set of boss ids above.
    if (!SPIRIT_PRIVILEGES.some((own) => own === id)) return;
    // The privilege must already be in the save: `setChances` caps the number at what the saved
    // privileges allow, and a full player would otherwise gain nothing.
    setChances(player, chancesOf(player).left + 1);
    tell(player);
  },
  cheats: {
    temples: { about: 'số lượt vào Thần Điện còn lại', run(player, [left = TEMPLE_CHANCES]) {
      setChances(player, left);
      tell(player);
    } },
  },
};

import { bossNumbers } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { timesADay } from '../priceList';
import type { BossRow } from '../tables/configboss';
import { killsOf } from './bosses';
import type { Feature } from './Feature';
import type { Player } from './Player';

/** Free tries a day, and as many for tickets. */
const { bossTries: TRIES } = timesADay;
const noMore = 'Hôm nay đã đổi hết lượt';

interface Family {
  /** Its name in the player's memory of the day. */
  name: string;
  sort: number;
  ticket: number;
  /** The act that tells the tries. */
  act: number;
  /** What else may speak against a fight. */
  refusal?(player: Player, row: BossRow): string | undefined;
}

/** Bosses that can be fought six times a day, and as often again for tickets: what a feature of the family spreads into its own. */
export function bossTickets({ name, sort, ticket, act, refusal }: Family) {
  const today = (player: Player): { bought: number } => player.daily(name, () => ({ bought: 0 }));
  const tell = (player: Player): void => {
    player.send(Commands.MSG_FIGHTBOSS, bossNumbers, bossNumbers.make({ sort, value1: killsOf(player)[sort] ?? 0, value2: today(player).bought }), act);
  };
  const hasTry = (player: Player): boolean => TRIES + today(player).bought > (killsOf(player)[sort] ?? 0);
  return {
    bosses: {
      [sort]: {
        refusal,
        spent: (player) => (hasTry(player) ? undefined : 'Đã hết lượt khiêu chiến hôm nay'),
        asked: tell,
      },
    },
    unusable: { [ticket]: (player) => (today(player).bought < TRIES ? undefined : noMore) },
    uses: {
      [ticket]: (player, amount) => {
        const day = today(player);
        const used = Math.min(amount, TRIES - day.bought);
        if (used < amount) {
          player.bag.give(ticket, amount - used);
          player.tip(noMore);
        }
        day.bought += used;
        player.changed();
      },
    },
    /** For a cheat: so many were used today. */
    setUsed(player: Player, used: number) {
      killsOf(player)[sort] = used;
      tell(player);
    },
  } satisfies Partial<Feature> & { setUsed(player: Player, used: number): void };
}

/*
 * Raises the snake's star and its two blessings, and counts the pills eaten. Requests change the
 * player's record through `snakeOf`, while strength and the first blessing's level are read from
 * saved data through `known`. The first blessing has two further effects: its level is shown as a
 * status, at login and after a blessing is raised, and it selects the skill the player gets.
 */
import type { Grown } from '#game/items/lineGrowth';
import { ItemConst } from '#game/items/ItemConst';
import { Commands } from '#game/net/Commands';
import { int32 } from '#game/net/record';
import { MSGSNAKEYEARSEQUIP as Act, snakeBlessing, snakeState } from '#modules/snakeequip/SnakeEquipRecords';
import { blessingsFor, SNAKE, snakeFor } from '#modules/snakeequip/snake';
import type { SavedPlayer } from '../players/PlayerFile';
import { type Looks, raise, strengthFrom } from '../server/collected';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import { gearOf } from '../server/growth';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { growthItems } from '../tables/itemtype.pills';

/**
 * `snake` holds a single entry under `SNAKE`; `blessings` holds entries 1 and 2.
 */
interface Snake {
  snake: Looks<Grown>;
  blessings: Looks<Grown>;
}
const none = (): Grown => ({ star: 0, eaten: 0 });
const fresh = (): Snake => ({ snake: { [SNAKE]: none() }, blessings: { 1: none(), 2: none() } });
/**
 * A default made here is not put into `features`, so changes to it would be lost. Write through
 * `snakeOf` instead.
 */
const known = ({ features }: SavedPlayer): Snake => (features.snakeequip as Snake | undefined) ?? fresh();
const snakeOf = (player: Player): Snake => player.memory('snakeequip', fresh);
/** The level of the first blessing. */
export const blessingOf = ({ saved }: Player): number => known(saved).blessings[1].star;
/** The skill of the first blessing, before its first level. */
const COMPANION = 9_069_000;
/** The little snake walks beside whoever holds it; its figure is that of the value's hundred millions. */
const ACCOMPANIED = 703;

/**
 * At level 0 no status is set. Otherwise the value is the first blessing's level, whichever
 * blessing was just raised.
 */
function accompany(player: Player): void {
  const { star } = snakeOf(player).blessings[1];
  if (star) player.setStatus(ACCOMPANIED, { value: star });
}

/**
 * Takes no item itself: the pill request pays before calling. The new total is returned for the
 * answer, so 5 eaten and 3 more give 8.
 */
function eat(player: Player, amount: number): number {
  const own = snakeOf(player).snake[SNAKE];
  own.eaten += amount;
  player.changed();
  return own.eaten;
}

/** The star, the blessings and the pill of the snake's year. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_SNAKEEQUIP]: byAct({
      [Act.MSGSNAKEYEARSEQUIP_Query](player) {
        const { blessings, snake: { [SNAKE]: own } } = snakeOf(player);
        player.send(Commands.MSG_SNAKEEQUIP, snakeState, [own.star, blessings[1].star, blessings[2].star, own.eaten], Act.MSGSNAKEYEARSEQUIP_Query);
      },
      [Act.MSGSNAKEYEARSEQUIP_UpBlessing]: asks(int32, (player, blessing) => {
        // Conditions are tested only for raising. `strengthens` builds its form without this test,
        // having saved data and no live player.
        const form = blessingsFor(gearOf(player.saved, player.world), (condition) => isMet(player, condition));
        // The number comes from the client, so it must have a row before `raise` may use it.
        const own = form.rows.row(blessing) && raise(player, form, snakeOf(player).blessings, blessing, none());
        if (!own) return;
        // Comes after the raise so that the status carries the new level.
        accompany(player);
        player.send(Commands.MSG_SNAKEEQUIP, snakeBlessing, [blessing, own.star], Act.MSGSNAKEYEARSEQUIP_UpBlessing);
      }),
      [Act.MSGSNAKEYEARSEQUIP_UpStar](player) {
        const own = raise(player, snakeFor(gearOf(player.saved, player.world)), snakeOf(player).snake, SNAKE, none());
        if (own) player.send(Commands.MSG_SNAKEEQUIP, int32, own.star, Act.MSGSNAKEYEARSEQUIP_UpStar);
      },
      [Act.MSGSNAKEYEARSEQUIP_UsePill]: asks(int32, (player, amount) => {
        // Zero and negative amounts stop before `pay`, and `eat` runs only once the payment has
        // succeeded.
        if (amount > 0 && player.bag.pay([{ item: ItemConst.SNAKEPELLET_START, num: amount }]))
          player.send(Commands.MSG_SNAKEEQUIP, int32, eat(player, amount), Act.MSGSNAKEYEARSEQUIP_UsePill);
      }),
    }),
  },
  uses: { [ItemConst.SNAKEPELLET_START]: (player, amount) => void eat(player, amount) },

  login: accompany,
  // Level 1 gives 9069001, level 2 gives 9069002; level 0 gives no skill.
  skills: (player) => (blessingOf(player) ? [COMPANION + blessingOf(player)] : []),

  strengthens(player, world) {
    const gear = gearOf(player, world);
    const { blessings, snake } = known(player);
    return [...strengthFrom(snakeFor(gear), snake), ...strengthFrom(blessingsFor(gear), blessings)];
  },

  fell({ level }, lay, isBoss) {
    // Bosses below level 70 lay nothing here.
    if (isBoss && level >= 70) lay(growthItems.snake, 3);
  },

  cheats: {
    snake: {
      about: 'số Linh Xà Nguyên Thạch và Linh Xà Đan',
      run: (player, [amount = 100]) => player.bag.award([growthItems.snake, amount], [ItemConst.SNAKEPELLET_START, amount]),
    },
  },
};

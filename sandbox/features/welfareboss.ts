/*
 * Opens a set of boss dungeons to players who recharged enough today, while an event with bosses
 * is running. One set of rules serves all boss types and looks up the type from the dungeon's id.
 * Fights and sweeps are counted per type in a daily record, which refusal reads and which pays and
 * swept change. A first win sets the floor of that type to 1, and this is what later allows
 * sweeping it.
 */
import { FestivalContent } from '#game/activity/festivals';
import { activityOf } from '#game/activity/activityTables';
import { typeOf } from '#game/dungeon/dungeonTables';
import { SWEEPS } from '#game/items/activationTables';
import { ItemResource } from '#game/items/ItemResource';
import type { Reward } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import { DuplicateAnswer, DuplicateRequest } from '#game/net/commands/Duplicate';
import { int64, times } from '#game/net/record';
import { activities } from '../server/activities';
import { floorOf, setFloor } from '../server/climbs';
import type { DungeonRules } from '../server/dungeons';
import { rechargeBosses } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import { grownNow, worthFor } from '../server/growing';
import { growthOf } from '../server/growth';
import type { Player } from '../server/Player';
import { perUnit } from '../server/purchases';
import { asks, byAct } from '../server/requests';
import { forgeStone } from '../tables/itemtype.forge';
import { rechargedToday } from './account';

const today = (player: Player): Record<number, { fights: number; sweeps: number }> => player.daily('welfareboss', () => ({}));
/**
 * The entry of a type is created on first use and kept in the daily record, so callers may change
 * the object they get.
 */
const mine = (player: Player, type: number): { fights: number; sweeps: number } => (today(player)[type] ??= { fights: 0, sweeps: 0 });

/**
 * It is enough that one activity with this content is running; which one makes no difference to
 * the bosses.
 */
const runs = ({ world }: Player): boolean =>
  activities.all(world).some(({ id, contenttype }) => contenttype === FestivalContent.bosses && activities.runs(world, activityOf(id)));
/** What a unit of experience is worth with them, who bring dozens: a quarter of the usual one. */
const expUnit = (player: Player): number => Math.floor(worthFor(player, ItemResource.SPECIAL_EXP, grownNow(player)) / 4);
/**
 * Fights and sweeps pay the same. Only the experience grows with the player, by expUnit; stones
 * and silver are fixed by type.
 */
function prizes(player: Player, type: number): readonly Reward[] {
  const { exp, things, silver } = rechargeBosses[type];
  return [
    { item: ItemResource.SPECIAL_EXP, num: exp * expUnit(player) },
    { item: forgeStone, num: things },
    { item: ItemResource.SPECIAL_EMONEY2, num: silver },
  ];
}

/**
 * Two messages, because fights and sweeps are separate answers; the second has a fixed 0 between
 * type and count.
 */
function tell(player: Player, type: number): void {
  const { fights, sweeps } = mine(player, type);
  player.send(Commands.MSG_DUPLICATE, times(2, int64), [type, fights], DuplicateAnswer.fightTimes);
  player.send(Commands.MSG_DUPLICATE, times(3, int64), [type, 0, sweeps], DuplicateAnswer.quickFightTimes);
}

const rules: DungeonRules = {
  refusal(player, { id }, sweeps) {
    const type = typeOf(id);
    const { fights, sweeps: swept } = mine(player, type);
    if (!runs(player)) return 'HĐ đã kết thúc';
    if (rechargedToday(player) < perUnit * rechargeBosses[type].recharge) return 'Chưa đủ điều kiện!';
    // A sweep needs both the awakened skill and a floor above 0, which won sets, so each boss must
    // be beaten once before.
    if (sweeps && !(growthOf(player.saved).awakened[SWEEPS] && floorOf(player.saved, type))) return 'Chưa thể càn quét';
    // Fights and sweeps are limited apart, one of each a day. After one fight the next gives 1 + 1
    // = 2 and is refused, while a first sweep gives 0 + 1 = 1 and passes. Asking for two sweeps at
    // once is refused as well.
    return (sweeps ? swept + sweeps : fights + 1) > 1 ? 'Hôm nay đã gặp kẻ này rồi' : undefined;
  },
  pays(player, { id }, _times) {
    // The only place that adds a fight; won leaves the counts alone.
    mine(player, typeOf(id)).fights += 1;
    player.changed();
    return true;
  },
  won(player, { id }) {
    setFloor(player, typeOf(id), 1);
    return prizes(player, typeOf(id));
  },
  swept(player, { id }) {
    // With no fight yet, pays brings fights to 1, and this puts it back to 0 and sweeps to 1.
    // Without the step back a sweep would use up the day's fight.
    const counts = mine(player, typeOf(id));
    // The sweep was counted as a fight.
    counts.fights -= 1;
    counts.sweeps += 1;
    player.changed();
    return prizes(player, typeOf(id));
  },
  // The value is 0 until the first win and 1 after it.
  progress: (player, type) => ({ values: [floorOf(player.saved, type)] }),
};

/** Bosses that a day's recharge opens. "/recharge 1000" brings the first. */
export const feature: Feature = {
  dungeons: Object.fromEntries(Object.keys(rechargeBosses).map((type) => [type, rules])),
  commands: {
    [Commands.MSG_DUPLICATE]: byAct({
      // Tells the client the worth of one experience unit and which stone is given, so that it can
      // show the prizes.
      [DuplicateRequest.welfareBoss]: (player) =>
        player.send(Commands.MSG_DUPLICATE, times(2, int64), [expUnit(player), forgeStone], DuplicateAnswer.welfareBoss),
      [DuplicateRequest.quickFightTimes]: asks(int64, (player, type) => { if (rechargeBosses[type]) tell(player, type); }),
    }),
  },
};

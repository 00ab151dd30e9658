/*
 * Stores a degree for each spirit and lets a player turn into one of them for a minute. The
 * current form has no field of its own: `nowAs` finds it from the player's statuses, and the
 * query, the lent skills and the check on worn cores all rely on that. Turning needs the matching
 * core worn and its function open, and ends with the time or when the core is gone. Degrees grow
 * through `raise` and give strength whether or not the player is turned.
 */
import { makeovertype } from '#game/actors/actorTables';
import type { Grown } from '#game/items/lineGrowth';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import { itemTypes } from '#game/items/itemTables';
import { spiritStatuses } from '#game/looks/spirits';
import { Commands } from '#game/net/Commands';
import { int32 } from '#game/net/record';
import { spiritsFor } from '#modules/yuanshenequip/spirits';
import { YuanShenEquipStringTable as T } from '#modules/yuanshenequip/YuanShenEquipStringTable';
import { SpiritAct, spiritStates, spiritValue } from '#modules/yuanshenequip/YuanShenEquipRecords';
import { coreType, turned } from '../spirits';
import { anyOrder, chance } from '../server/chance';
import { type Looks, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import { gearOf } from '../server/growth';
import type { Player } from '../server/Player';
import { progressOf } from '../server/progress';
import { asks, byAct } from '../server/requests';

/** So long a player is a spirit. */
const TURNED_MS = 60_000;
const fresh = (): Grown => ({ star: 0, eaten: 0 });
/** The degrees, by the places of the cores. */
const degreesOf = (player: Player): Looks<Grown> => player.memory('spirits', () => Object.fromEntries(spirits.map(({ id }) => [id, fresh()])));

/**
 * `spiritStatuses` is matched to `turned` by position, so the two must keep the same order. The id
 * has to be one from `turned`.
 */
const statusOf = (spirit: number): number => spiritStatuses[turned.findIndex(({ id }) => id === spirit)];
/** The spirit that a player is now. */
const nowAs = (player: Player) => turned.find(({ id }) => player.hasStatus(statusOf(id)));

/**
 * The same record serves two meanings, told apart by `act`: a degree for `star`, and 1 or 0 for
 * `illusion`.
 */
const tell = (player: Player, type: number, value: number, act: number): void => player.send(Commands.MSG_YUANSHENEQUIP, spiritValue, { type, value }, act);

function turn(player: Player, spirit: number): void {
  const one = turned.find(({ id }) => id === spirit);
  // Zero is answered with zeros and changes no status; any other unknown number gets no answer.
  if (!one) return spirit ? undefined : tell(player, 0, 0, SpiritAct.illusion);
  const { world } = player;
  if (nowAs(player)) return player.tip(T.notTransformed);
  // A spirit's id is also the position its core is worn at. A missing core and an unopened
  // function give the same tip.
  if (!player.bag.worn(spirit) || !progressOf(player.saved, world).opens(spirits.find(({ id }) => id === spirit)!.fun)) return player.tip(T.needsCore);
  player.setStatus(statusOf(spirit), { keepMs: TURNED_MS, value: 1 });
  // Some spirits bring a second status, which must last as long as the first.
  if (one.calls) player.setStatus(one.calls[0], { keepMs: TURNED_MS, value: 1 });
  tell(player, spirit, 1, SpiritAct.illusion);
  // Stays silent if the player is a spirit again by then. Turned at 0 s, back at 20 s and turned
  // anew at 30 s, he is still one at 60 s, and the second timer reports the end at 90 s.
  player.later(TURNED_MS, (now) => { if (!nowAs(now)) tell(now, spirit, 0, SpiritAct.illusion); });
}

/** He is himself again. */
function turnBack(player: Player, spirit: number): void {
  // Undoes what `turn` set before its minute is over, including the second status where there is
  // one.
  player.setStatus(statusOf(spirit));
  for (const { id, calls } of turned) if (id === spirit && calls) player.setStatus(calls[0]);
  tell(player, spirit, 0, SpiritAct.illusion);
}

/** Primordial spirits: their degrees, and the players who turn into them. */
export const feature: Feature = {
  publishes: { yuanshenInfo: (player) => Object.fromEntries(Object.entries(degreesOf(player)).map(([id, { star }]) => [id, { degree: star }])) },

  commands: {
    [Commands.MSG_YUANSHENEQUIP]: byAct({
      [SpiritAct.query]: (player) =>
        player.send(
          Commands.MSG_YUANSHENEQUIP,
          spiritStates,
          {
            reserved: 0,
            spirits: Object.entries(degreesOf(player)).map(([id, { star }]) => ({
              type: Number(id),
              degree: star,
              isIllusion: Number(nowAs(player)?.id === Number(id)),
            })),
          },
          SpiritAct.query,
        ),
      [SpiritAct.star]: asks(int32, (player, spirit) => {
        // Only spirits that already have an entry can grow, so made-up numbers from a client end
        // here.
        const grown = degreesOf(player)[spirit] && raise(player, spiritsFor(gearOf(player.saved, player.world)), degreesOf(player), spirit, fresh());
        if (grown) tell(player, spirit, grown.star, SpiritAct.star);
      }),
      [SpiritAct.illusion]: asks(int32, turn),
    }),
  },

  endows(rival, level) {
    // Each later spirit is four degrees behind the one before, but never below 1. Level 80 gives
    // 10, 6, 2 and then 1 for the rest.
    rival.features.spirits = Object.fromEntries(spirits.map(({ id }, i) => [id, { ...fresh(), star: Math.max(1, Math.floor(level / 8) - 4 * i) }]));
  },

  strengthens: (player, world) => strengthFrom(spiritsFor(gearOf(player, world)), (player.features.spirits ?? {}) as Looks<Grown>),

  lends(player) {
    const spirit = nowAs(player);
    const core = spirit && player.bag.worn(spirit.id);
    // The row key joins spirit and rank: rank 3 adds 3 to ten times the id. An item type without a
    // row counts as rank 0.
    const row = core && makeovertype.row(10 * spirit.id + (itemTypes.row(core.type)?.rank ?? 0));
    // The fourth id comes from the second number of `calls`: 5 would give 5001. Ids that a row or
    // spirit lacks are dropped.
    return row ? [row.magic1, row.magic2, row.magic3, spirit.calls && 1000 * spirit.calls[1] + 1].filter((id) => id !== undefined) : [];
  },

  dressed(player, position) {
    // Swapping in another core at the same position keeps the form; only an empty place ends it.
    if (nowAs(player)?.id === position && !player.bag.worn(position)) turnBack(player, position);
  },

  spoilsOf: 'YUANSHENEQUIP',
  fell(_monster, lay, isBoss) {
    // `some` stops at the first core that `lay` accepts, so at most one falls, and the shuffle
    // keeps the choice even.
    if (isBoss && chance(0.4)) anyOrder(turned).some(({ id }) => lay(coreType(id, 1)));
  },

  cheats: {
    spirit: {
      about: 'Nguyên Thần thứ n (1-5): mặc cốt lõi bậc (1-6), bậc đã nuôi (0-50)',
      run(player, [n = 1, rank = 1, degree = 0]) {
        const { bag } = player;
        const spirit = turned.find((_, i) => i === n - 1);
        const type = spirit && coreType(spirit.id, rank);
        if (!type || !bag.give(type)) return;
        // The core must be given first. The last match not already at the spirit's position is
        // taken, as an equal core may be worn there.
        bag.wear(bag.items.findLast((item) => item.type === type && item.position !== spirit.id)!, spirit.id);
        degreesOf(player)[spirit.id].star = degree;
        player.changed();
        tell(player, spirit.id, degree, SpiritAct.star);
      },
    },
  },
};

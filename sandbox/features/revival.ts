import { assign } from '#engine/assign';
import { IN_PLACE, MOST_PILLS, REVIVAL_PILL } from '#game/fight/revival';
import { isKind } from '#game/map/mapKindTable';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import { StatusType } from '#game/status/StatusType';
import { mainCity } from '../maps';
import { eventIn } from '../server/events';
import type { Feature } from '../server/Feature';
import { dead, Player } from '../server/Player';

interface Death {
  /** Since when the player lies there, 0 while he lives. */
  atMs: number;
  /** Until when the way to the revive point is shut. */
  shutUntilMs: number;
  killer: string;
  /** Deaths in a row, and when he last got up. */
  inRow: number;
  upAtMs: number;
}

const freePerDay = 3;
const shutMs = 5000;
/** Who dies again within this time after getting up has died in a row. */
const weakMs = 60_000;
/** Maps with a revive point of their own. */
const hunts = ['isLegendaryLordBossMap', 'isshengshoudian'] as const;
/** Who waits gets up by himself. */
const waitMs = 30_000;

const death = (player: Player): Death => player.memory('death', () => ({ atMs: 0, shutUntilMs: 0, killer: '', inRow: 0, upAtMs: 0 }));
const revivals = (player: Player): { used: number } => player.daily('revival', () => ({ used: 0 }));
/** He lies there until he is revived; where it is quiet, the fight that he is in looks after him. */
const asksHow = (player: Player): boolean => player.hasStatus(dead) && !player.hasStatus(StatusType.quietDeath);
const tellFree = (player: Player): void => player.answer(ActionId.freeDeathTimes, [Math.max(0, freePerDay - revivals(player).used)]);

/** How players die and come back. Nobody lives again by coming in anew. */
export const feature: Feature = {
  actions: {
    [ActionId.loginOK]: tellFree,
    [ActionId.quickReborn]: (player, [kind]) => {
      const mine = death(player);
      if (!asksHow(player)) return;
      if (kind !== IN_PLACE) {
        if (player.world.nowMs >= mine.shutUntilMs) getUp(player, 'city');
        else player.tip('Chưa thể về điểm hồi sinh');
      } else if (revivals(player).used < freePerDay) {
        revivals(player).used += 1;
        tellFree(player);
        getUp(player, 'here');
      } else if (player.bag.take(REVIVAL_PILL, Math.min(MOST_PILLS, Math.max(1, mine.inRow)))) getUp(player, 'here');
      else player.tip('Không đủ Hồi Sinh Đan');
    },
  },

  midnight: ({ players }) => players.forEach(tellFree),

  killed(killer, victim) {
    if (!(victim instanceof Player) || victim.hasStatus(StatusType.quietDeath)) return;
    const { nowMs } = victim.world;
    const mine = death(victim);
    const inRow = nowMs - mine.upAtMs < weakMs ? mine.inRow + 1 : 1;
    assign(mine, { atMs: nowMs, shutUntilMs: nowMs + shutMs * inRow, killer: killer === victim ? '' : killer.name, inRow });
    victim.changed();
    victim.setStatus(dead, { value: 1 });
    tell(victim);
  },

  login(player) {
    if (death(player).atMs) player.setStatus(dead, { value: 1 });
  },
  entered(player) {
    if (player.hasStatus(dead)) tell(player);
  },

  tick(world, nowMs) {
    for (const player of world.players.values()) {
      if (!player.room || !asksHow(player)) continue;
      // Whoever fell in a fight that is over meanwhile reads how it has ended, and leaves on his feet.
      if (player.room.copy && !player.room.goesOn()) getUp(player, 'here');
      else if (nowMs >= death(player).shutUntilMs + waitMs) getUp(player, 'entrance');
    }
  },

  cheats: {
    die: { about: 'ngã tại chỗ', run: (player) => player.hurt(player.life, player) },
  },
};

function tell(player: Player): void {
  const { shutUntilMs, killer, inRow } = death(player);
  const shut = Math.max(0, shutUntilMs - player.world.nowMs);
  const left = shutUntilMs + waitMs - player.world.nowMs - shut;
  player.answer(ActionId.killed, [Math.ceil(shut / 1000), inRow, Math.ceil(left / 1000)]);
  player.answerText(StringId.killed, `${killer}|||1`);
}

/** A dungeon goes on from its entrance for who has waited; who asks for the city gives it up. */
function getUp(player: Player, where: 'here' | 'entrance' | 'city'): void {
  const { world } = player;
  assign(death(player), { atMs: 0, upAtMs: world.nowMs });
  player.setStatus(dead);
  player.setLife(player.strength.life);
  world.happens('revived', player);
  if (where === 'here') return;
  const room = player.room!;
  const event = eventIn(room);
  // An event always goes on from there, and so does a hunt whose door is paid for or open for a while.
  const stays = hunts.some((kind) => isKind(kind, room.id)) || (where === 'entrance' && room.goesOn());
  if (event) event.place(player, room);
  else world.bring(player, stays ? room : world.room(mainCity), undefined, undefined, true);
}

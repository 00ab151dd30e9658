import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { chance } from '../server/chance';
import type { Feature } from '../server/Feature';
import type { Fighter } from '../server/Fighter';
import { frozen, stunned } from '../server/fighting';
import { wornBy } from '../server/growth';
import { Monster } from '../server/Monster';
import { passivesOf } from '../server/passives';
import { Player } from '../server/Player';
import { attributesOf } from '../server/strengthOf';
import { platesOf, spearPlaces, treasurePlaces } from '../tables/itemtype.treasures';

/** What follows from a blow, such as one that was sent back, brings about nothing itself. */
let isFollowing = false;
const HELD_MS = 1000;
const plated = new Set([...treasurePlaces, ...spearPlaces].map(({ position }) => position));

/** What skills do by themselves, beside the blows that they change. */
export const feature: Feature = {
  start(world) {
    let beforeMs = world.nowMs;
    const second = (): void => {
      const { nowMs } = world;
      const hasCome = (everyMs: number): boolean => Math.floor(nowMs / everyMs) > Math.floor(beforeMs / everyMs);
      for (const player of world.players.values()) {
        if (!player.room || !player.isAlive) continue;
        const share = passivesOf(player).reduce((sum, { heals = 0, everyS = 1 }) => sum + (hasCome(1000 * everyS) ? heals : 0), 0);
        if (!share) continue;
        const { life } = player.strength;
        if (player.life < life) player.setLife(Math.min(life, player.life + Math.ceil((life * share) / 100)));
      }
      beforeMs = nowMs;
      world.after(1000, second);
    };
    world.after(1000, second);
  },

  /** What else his gear gives him than attack, defence and life. A heavy blow hits as a critical one does; only a part of the armour is broken. */
  passive({ saved, world }) {
    const plates = world.file.derived(saved, 'plates', () => ({
      sum: [...wornBy(saved, world)].reduce((sum, [position, { rank = 0 }]) => sum + (plated.has(position) ? platesOf(rank) : 0), 0),
    }));
    const all = attributesOf(saved, world);
    const share = (type: number): number => (all.get(type) ?? 0) / 100;
    return {
      criticals: share(P.ROLE_PROPERTY_CRIT) + share(P.ROLE_PROPERTY_HEAVYBLOW), pierces: share(P.ROLE_PROPERTY_IGNORE) + share(P.ROLE_PROPERTY_ARMORBREAK) / 2,
      dodges: share(P.ROLE_PROPERTY_PARRY), sears: share(P.ROLE_PROPERTY_SACRED), plates: plates.sum,
    };
  },

  struck(attacker, victim, damage) {
    if (isFollowing || attacker === victim) return;
    isFollowing = true;
    try {
      const back = victim instanceof Player ? Math.floor((damage * victim.passive('returns')) / 100) : 0;
      if (back) attacker.hurt(back, victim);
      if (attacker instanceof Player) follow(attacker, victim, damage);
    } finally {
      isFollowing = false;
    }
  },
};

/** What a blow brings about by the attributes of whoever dealt it. */
function follow(attacker: Player, victim: Fighter, damage: number): void {
  const all = attributesOf(attacker.saved, attacker.world);
  const happens = (type: number): boolean => victim.isAlive && all.has(type) && chance(all.get(type)! / 10_000);
  const drunk = Math.floor((damage * (all.get(P.ROLE_PROPERTY_BLOODSUCKING) ?? 0)) / 10_000);
  const { life } = attacker.strength;
  if (drunk && attacker.isAlive && attacker.life < life) attacker.setLife(Math.min(life, attacker.life + drunk));
  if (happens(P.ROLE_PROPERTY_BURN)) victim.hurt(Math.ceil(damage / 2), attacker);
  if (withstands(victim, all.get(P.ROLE_PROPERTY_BATI) ?? 0)) return;
  if (happens(P.ROLE_PROPERTY_FROZEN)) victim.setStatus(frozen, { keepMs: HELD_MS });
  if (happens(P.ROLE_PROPERTY_PARALYSIS)) victim.setStatus(stunned, { keepMs: HELD_MS });
}

/** Nobody holds a boss, nor who stands firmer than he does. */
const withstands = (victim: Fighter, firmness: number): boolean =>
  (victim instanceof Monster && Boolean(victim.table.showtube)) ||
  (victim instanceof Player && (attributesOf(victim.saved, victim.world).get(P.ROLE_PROPERTY_BATI) ?? 0) > firmness);

/*
 * Picks the playback class for one side of an effect by skill type and lends an instance from a
 * pool kept per class. While the page is minimised it hands out one of three shared instances
 * instead, or null. MagicPlaying asks for the caster's side when an effect begins and for the
 * victims' once the blow has landed, and gives each back here when it is over.
 */
import { LinkListPool } from '#core/LinkListPool';
import { Common } from '#game/Common';
import type { MagicEffect } from '#game/net/MagicEffect';
import { SkillUtils } from '../SkillUtils';
import { summons } from '../summons';
import { GodAnimalAttackBase } from './GodAnimalAttackBase';
import { MagicAttackMoveOnly, MagicClientHurtOnly, MagicHurtMoveOnly } from './hidden';
import { LegendaryLordBingHurtkBase } from './LegendaryLordBingHurtkBase';
import { MagicAssault } from './MagicAssault';
import { MagicAttackBase } from './MagicAttackBase';
import { MagicAttackFlashMove } from './MagicAttackFlashMove';
import type { MagicBase } from './MagicBase';
import { MagicHurtBase } from './MagicHurtBase';
import { MagicPath } from './MagicPath';
import { MagicPath1 } from './MagicPath1';
import { MagicYuanShen1 } from './MagicYuanShen1';
import { MagicYuanShen2 } from './MagicYuanShen2';
import { MolongAttackBase } from './MolongAttackBase';
import { MountRushAttackBase } from './MountRushAttackBase';
import { SpecialAoeAttackBase } from './SpecialAoeAttackBase';
import { SummonAttack } from './SummonAttack';

type Playback = new () => MagicBase;

/** Skill types whose attack is more than a turn, an action and an effect. */
const attacks: Readonly<Record<number, Playback>> = {
  109: MagicAssault,
  110: MagicAttackFlashMove,
  2051: MountRushAttackBase,
  ...Object.fromEntries(Object.keys(summons).map((type) => [type, SummonAttack])),
  2599: MagicPath,
  2639: MolongAttackBase,
  2700: SpecialAoeAttackBase,
  5000: GodAnimalAttackBase,
  5775: MagicAssault,
  5781: MagicPath1,
  5786: MagicPath1,
};

/** The same for what their victims show. */
const hurts: Readonly<Record<number, Playback>> = { 5742: MagicYuanShen1, 5761: MagicYuanShen2, 5854: LegendaryLordBingHurtkBase };

const MOST_IDLE = 10;
/**
 * Keyed by class, not by skill type: 109 and 5775 both draw from the pool of MagicAssault.
 */
const pools = new Map<Playback, LinkListPool<MagicBase>>();
/** What still runs on a hidden page. */
const shared = { attackMoveOnly: new MagicAttackMoveOnly(), hurtMoveOnly: new MagicHurtMoveOnly(), clienthurtOnly: new MagicClientHurtOnly() };

/** Lends playbacks for magic effects, by skill type, and takes them back. A hidden page gets only what must go on. */
export const MagicFactory = {
  creatAttack(effect: MagicEffect): MagicBase | null {
    if (!Common.minisize) return lend(attacks[effect.type] ?? MagicAttackBase);
    // On null MagicPlaying counts the blow as landed at once, so the hurts do not wait for an
    // attack that nobody plays.
    return movesCaster(effect) ? shared.attackMoveOnly : null;
  },

  creatHurt(effect: MagicEffect): MagicBase | null {
    if (!Common.minisize) return lend(hurts[effect.type] ?? MagicHurtBase);
    // Tested before the move, as this playback passes the damages on to their victims, while the
    // one for moves ends without touching them.
    if (effect.isClientHurtEffect) return shared.clienthurtOnly;
    // The caller sets effectNum to 0 even when it gets null, so these damages are not shown later
    // when the page is back.
    return movesCaster(effect) ? shared.hurtMoveOnly : null;
  },

  releaseAttack: giveBack,
  releaseHurt: giveBack,
};

const movesCaster = ({ type, isFirstDamage }: MagicEffect): boolean => isFirstDamage && SkillUtils.isMoveSkill(type);

function lend(cls: Playback): MagicBase {
  let pool = pools.get(cls);
  if (!pool) pools.set(cls, (pool = new LinkListPool(cls, MOST_IDLE)));
  return pool.request();
}

function giveBack(playback: MagicBase): void {
  // The constructor is the exact class that lend used as key. The shared ones are not lent through
  // a pool, so none is found for them and a reset readies them for the next effect.
  const pool = pools.get(playback.constructor as Playback);
  // Those of the hidden page are shared and stay.
  if (pool && playback.inLink) pool.release(playback);
  else playback.reset();
}

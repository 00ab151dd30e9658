import type { NpcMonster } from '#game/actors/NpcMonster';
import { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Point2DUtils } from '#game/map/Point2DUtils';
import type { MagicEffect } from '#game/net/MagicEffect';
import * as all from './companions/index';
import { foeAtHand } from './playback/companionTarget';
import { SkillUtils } from './SkillUtils';

/** How a companion fights once a skill has roused it. */
interface Strike {
  /** It fights while its owner holds one of these statuses, each with a skill of its own; 0 shows a blow alone. */
  casts: readonly (readonly [status: number, skill: number])[];
  everyMs?: number;
  /** At whom: the one that the summoning names, else the owner's foe, or only one of the two. */
  aims?: 'named' | 'foe';
  /** Where another skill than the cast one tells how far it reaches. */
  reach?: number;
  /** The owner's mount lights up with each blow. */
  lightsMount?: boolean;
  /** It casts at the level at which it was summoned. */
  keepsLevel?: boolean;
  /** It may be away for a while. */
  returns?: boolean;
}

/**
 * Somebody who stands beside a role for as long as it holds a status. Each stands in a file of its own in `companions/` and is found
 * there by itself:
 *
 *     export const companion: Companion = { times: 21, figures: { 703: (value) => 80300 + Math.floor(value / 100_000_000) } };
 */
export interface Companion {
  /** Its id is that of its owner, so many times. */
  times: number;
  /** Monster type of its figure, by the status that brings it: of each value another one, where it is a function. */
  figures?: Readonly<Record<number, number | ((value: number) => number | undefined)>>;
  /** By the skill that rouses it. */
  strikes?: Readonly<Record<number, Strike>>;
}

export const companions: readonly Companion[] = Object.values(all);

/** By the skill that rouses somebody. */
export const summons: Readonly<Record<number, Strike & { times: number }>> = Object.assign({}, ...companions.map(({ times, strikes = {} }) =>
  Object.fromEntries(Object.entries(strikes).map(([skill, strike]) => [skill, { ...strike, times }]))));

const TURN_MS = 500;
const timers = new Map<number, SummonTimer>();

/** The own role's summoned companion begins to fight, or turns to another foe. Those of others are led by their own clients. */
export function rouse(effect: MagicEffect): void {
  if (effect.roleId !== Game.player.id) return;
  let timer = timers.get(effect.type);
  if (!timer) timers.set(effect.type, (timer = new SummonTimer(summons[effect.type])));
  timer.begin(effect);
}

class SummonTimer {
  private task = -1;
  private targetId = 0;
  private level = 1;
  private effects = '';
  private spots = '';

  constructor(private readonly summon: (typeof summons)[number]) {}

  begin({ targetId, level, effect, effectspot }: MagicEffect): void {
    this.targetId = targetId;
    this.level = level;
    this.effects = effect;
    this.spots = effectspot;
    if (this.task === -1) this.task = Common.timMgr.setInterval(this, this.strike, this.summon.everyMs ?? 1000);
  }

  private stop(): void {
    Common.timMgr.clearTask(this.task);
    this.task = -1;
  }

  private strike(): void {
    const { magicLogic, statusLogic, storyLogic } = Logics;
    const { id } = Game.player;
    const { times, casts, reach, keepsLevel, lightsMount, returns } = this.summon;
    const cast = casts.find(([status]) => statusLogic.hasStatus(id, status));
    const monster = storyLogic.getCallMonsterById(times * id);
    if (!cast || (!monster && !returns)) return this.stop();
    const target = this.target();
    const role = storyLogic.player;
    if (!monster || !target || !role) return;
    if (monster.visible) face(monster, target);
    const row = SkillUtils.getSkillByType(reach ?? cast[1], keepsLevel || reach ? this.level : 1);
    if (!row || !Point2DUtils.isInRangeNode(role.nodeX, role.nodeY, target.nodeX, target.nodeY, row.distance ?? 0)) return;
    if (lightsMount) role.mount?.effectPlay.playEither(this.effects, this.spots);
    monster.playAction('magic0');
    if (cast[1]) magicLogic.useMagic(id, row.id, target, target.nodeX, target.nodeY);
  }

  private target(): PlayerBase | null {
    const { aims } = this.summon;
    // Not while something waits to be picked up; who has no other aim goes on.
    if (aims !== 'named' && Logics.dropitemlogic.isAllMapItemPick()) return null;
    const named = aims === 'foe' ? undefined : Logics.storyLogic.getActorById(this.targetId);
    if (named instanceof PlayerBase && named.aliving) return named;
    return aims === 'named' ? null : foeAtHand();
  }
}

function face(monster: NpcMonster, { position }: PlayerBase): void {
  const angle = Point2DUtils.getTurnAngle(monster.position.x, monster.position.z, position.x, position.z, monster.rotationY);
  if (!Number.isNaN(angle)) monster.turn(angle, false, TURN_MS);
}

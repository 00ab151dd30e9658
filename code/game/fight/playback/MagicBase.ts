import type { Linked } from '#core/LinkListPool';
import type { MoveActor } from '#game/actors/MoveActor';
import { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { DASH } from '#game/fight/skills';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { nodePoint } from '#game/map/nodePoint';
import { Point2DUtils } from '#game/map/Point2DUtils';
import type { MagicEffect } from '#game/net/MagicEffect';
import { shakeeffect } from '../effectTables';
import { SceneShake } from '../SceneShake';
import { SkillUtils } from '../SkillUtils';

const SPIRIT_ARROWS = 5786;
const SOUL_PATH = 2599;
/** Turns smoothly, over so many ms. */
const TURN_MS = 500;

/** Plays one side of a magic effect: the caster's or the victims'. Playbacks are pooled; timers end with `reset`. */
export class MagicBase implements Linked {
  readonly needReset = true;
  inLink?: number;
  /** The pool it belongs to. */
  linkType = '';

  magicEffect: MagicEffect | null = null;
  protected _sponsor: PlayerBase | null = null;
  /** Given back: nothing of it goes on. */
  protected _destroyed = true;
  /** A delayed effect or shake that is still to come, or -1. */
  protected _delayShakeId = -1;
  protected _countDemonSoul = 0;
  private readonly timers: number[] = [];

  begin(effect: MagicEffect): void {
    this.magicEffect = effect;
    this._destroyed = false;
    this._sponsor = casterOf(effect.type, effect.roleId);
  }

  /** Looked up each time: once the target is out of view its figure may be somebody else's. */
  protected get _target(): PlayerBase | null {
    const target = this.magicEffect && Logics.storyLogic.getActorById(this.magicEffect.targetId);
    return target instanceof PlayerBase ? target : null;
  }

  reset(): void {
    this._destroyed = true;
    this.magicEffect = this._sponsor = null;
    this._delayShakeId = -1;
    this._countDemonSoul = 0;
    for (const timer of this.timers) Common.timMgr.clearTask(timer);
    this.timers.length = 0;
  }

  destroy(): void {
    this.reset();
  }

  /** The player may hide the effects of skills, or those who cast them; and nobody draws any behind the hang-up screen. */
  needPlayEffect(): boolean {
    const { isHangUp, needHideSkillEff } = Logics.systemSetLogic;
    return !isHangUp && !needHideSkillEff && this._sponsor?.realVisible !== false;
  }

  playEffect(): void {}
  removeEffect(): void {}

  /** Tells the effect that this side is over. */
  playEnd(): void {
    const effect = this.magicEffect;
    if (!effect) return;
    const segments = effect.type === SOUL_PATH ? (effect.effects[0]?.skillSegment ?? 0) : 0;
    if (this._countDemonSoul < segments && this._target?.aliving) return;
    effect.playing.playEnd(this);
  }

  protected after(ms: number, step: () => void): number {
    const timer = Common.timMgr.setTimeout(null, () => {
      this.timers.splice(this.timers.indexOf(timer), 1);
      step.call(this);
    }, ms);
    this.timers.push(timer);
    return timer;
  }

  // ---- turning ----

  /** Turns an actor of this playback to another one. */
  protected oppositeWith(target: MoveActor, actor: MoveActor | null = this._sponsor): void {
    if (actor) this.look(actor, target.position.x, target.position.z);
  }

  /** Turns an actor of this playback to a cell. */
  protected oppositeWithPosition(nodeX: number, nodeY: number, actor: MoveActor | null = this._sponsor): void {
    const place = nodePoint(nodeX, nodeY);
    if (actor) this.look(actor, place.x, place.z);
  }

  private look(actor: MoveActor, x: number, z: number): void {
    const angle = Point2DUtils.getTurnAngle(actor.position.x, actor.position.z, x, z, actor.rotationY);
    if (!Number.isNaN(angle)) actor.turn(angle, false, TURN_MS);
  }

  // ---- shake ----

  /** The own blows shake the world, at once or a little later. */
  playShake(): void {
    const effect = this.magicEffect;
    if (!effect?.shakeId || effect.isSimulator || this._delayShakeId !== -1) return;
    if (this._sponsor && this._sponsor !== Logics.storyLogic.player) return;
    if (effect.type === DASH && this._target) return;
    const delay = Math.trunc(effect.shakeDelay);
    if (delay <= 0) return this.shakeEffect();
    this._delayShakeId = this.after(delay, () => {
      this.shakeEffect();
      this._delayShakeId = -1;
      if (!this.isUnderWay) this.playEnd();
    });
  }

  /** It shows more than the blow, and ends by itself: a shake that comes late ends nothing. */
  protected get isUnderWay(): boolean { return false; }

  protected shakeEffect(): void {
    const row = shakeeffect.row(this.magicEffect?.shakeId ?? 0);
    if (!row) return;
    Common.mapCamera.shaker ??= new SceneShake();
    Common.mapCamera.shake(row.strength, row.time, row.direction, row.scalex, row.scaley, row.scalez);
  }
}

/** Who plays a skill: a role, one of its companions, or what it has summoned. Nobody when that is not in view. */
export function casterOf(type: number, roleId: number): PlayerBase | null {
  const { storyLogic } = Logics;
  if (type === SPIRIT_ARROWS || SkillUtils.isYuanShenCallSkill(type)) return storyLogic.getCallMonsterById(19 * roleId) ?? null;
  if (SkillUtils.isFengShenEquipSkill(type)) return storyLogic.getCallMonsterById(20 * roleId) ?? null;
  const actor = storyLogic.getActorById(roleId || Game.player.id);
  const companion = companions.find(({ plays }) => plays(type));
  if (!companion) return roleId && actor instanceof PlayerBase ? actor : null;
  return actor instanceof PlayerRole ? actor[companion.part] : null;
}

const companions = [
  { plays: SkillUtils.isPetSkill, part: 'pet' },
  { plays: SkillUtils.isMagicWeaponSkill, part: 'demonsoul' },
  { plays: SkillUtils.isKerunSkill, part: 'godAnim' },
  { plays: SkillUtils.isBloodKRSkill, part: 'bloodKR' },
] as const;

import { EnumAction } from '#game/actors/EnumAction';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { EEfectFontType } from '#game/floats/EEfectFontType';
import { hitSize } from '#game/floats/hitSize';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MagicEffect } from '#game/net/MagicEffect';
import { DamageBit } from '#game/net/MagicRecords';
import { BeginKind } from './playback/MagicPlaying';
import { popKind } from './popKind';
import { showGain } from './RisingText';
import { shoutKind } from './shouts';
import { SkillUtils } from './SkillUtils';

const FRAME_MS = 33;
const Gain = { exp: 1, merit: 4096 } as const;
/** A gain stands to the right of the figure and above it. */
const GAIN_SHIFT = 150;
const SHOUT_SHIFT = 20;

/** A place on the screen where a number starts, in place of the figure's own. */
type Anchor = { x: number; y: number } | null;

const place = { x: 0, y: 0 };

/** What an actor fights with: the skills that it plays, its hurts, and the numbers over it. */
export class FighterProxy {
  /** By skill type: one effect, or several in the order in which they began. */
  private readonly _magicEffects = new Map<number, MagicEffect | MagicEffect[]>();
  /** Hurts on their way. */
  private readonly blows = new Set<number>();
  /** What waits until the last of them has landed. */
  private afterBlows: (() => void)[] = [];

  private poseTask = -1;

  constructor(readonly actor: PlayerBase) {}

  get life(): number { return this.actor.life; }
  set life(value: number) { this.actor.life = value; }
  get maxLife(): number { return this.actor.maxLife; }
  get level(): number { return this.actor.level; }

  // ---- skills at play ----

  /** Plays an effect, and keeps it until its end. */
  playMagic(effect: MagicEffect): void {
    const isOwn = effect.roleId === Game.player.id || (effect.roleId === 0 && this.isOwn);
    const { type, isFirstDamage } = effect;
    if (!isOwn) {
      if (isFirstDamage) this.holdPose(effect);
      return this.start(effect, isFirstDamage ? BeginKind.whole : BeginKind.damages);
    }
    if (effect.isClientCreate) return this.start(effect, BeginKind.shown);
    if (!isFirstDamage) return this.start(effect, BeginKind.damages);
    const shout = shoutKind(type);
    if (shout !== undefined) {
      if (shout) this.shout(shout, type);
      return this.start(effect, BeginKind.shown);
    }
    if (!Logics.magicLogic.needPreShowAction(effect.roleId, type)) return this.start(effect, BeginKind.whole);
    const shown = this.findMagicEffect(type);
    if (!shown) return this.start(effect, BeginKind.damages);
    shown.takeDamages(effect);
    MagicEffect.release(effect);
    shown.playing.begin(BeginKind.damages);
  }

  /** Some skills hold who casts them in their own pose, also on the way; of others nobody says when that ends. */
  private holdPose({ type, magicEffectType }: MagicEffect): void {
    const { actor } = this;
    if (!(actor instanceof PlayerRole) || !actor.isPlaySkill4()) return;
    Common.timMgr.clearTask(this.poseTask);
    this.poseTask = Common.timMgr.setTimeout(null, () => {
      if (actor.useMagicId !== type) return;
      actor.useMagicId = 0;
      if (actor.moving) actor.switchTo(EnumAction.ACTION_RUN);
    }, FRAME_MS * (magicEffectType?.switchframe ?? 0));
  }

  private start(effect: MagicEffect, kind: number): void {
    effect.playing.magicPlayEnd = this.playEnd;
    this.addMagicEffect(effect);
    effect.playing.begin(kind);
  }

  private readonly playEnd = (effect: MagicEffect): void => this.removeMagicEffect(effect);

  addMagicEffect(effect: MagicEffect): void {
    const held = this._magicEffects.get(effect.type);
    if (!held) this._magicEffects.set(effect.type, effect);
    else if (held instanceof MagicEffect) this._magicEffects.set(effect.type, [held, effect]);
    else held.push(effect);
  }

  /** The effect of a type that is at play; of several the first that still has damages to show. */
  findMagicEffect(type: number): MagicEffect | undefined {
    const held = this._magicEffects.get(type);
    return held instanceof MagicEffect ? held : held?.find(({ effectNum }) => effectNum > 0);
  }

  removeMagicEffect(effect: MagicEffect): void {
    const held = this._magicEffects.get(effect.type);
    if (held === effect) this._magicEffects.delete(effect.type);
    else if (Array.isArray(held)) {
      const left = held.filter((other) => other !== effect);
      this._magicEffects.set(effect.type, left.length === 1 ? left[0] : left);
    }
    MagicEffect.release(effect);
  }

  removeAllMagicEffect(): void {
    const all = [...this._magicEffects.values()].flat();
    this._magicEffects.clear();
    for (const effect of all) MagicEffect.release(effect);
    if (!this.isOwn) return;
    Logics.effectFont.releaseAll();
    Logics.effectFontHanHua.releaseAll();
  }

  attack(action: string): void {
    if (action) this.actor.playAction(action);
  }

  // ---- hurts ----

  /** A hurt, now or after so many frames of 33 ms. */
  hurtByFrame(frame: number, damageType: number, direction: number, attackerId: number, skillType: number, anchor: Anchor, amount: number, side = 0): void {
    const frames = Math.trunc(frame);
    if (frames <= 0) return this.hurt(damageType, amount, direction, attackerId, skillType, anchor, side);
    if (this.actor.destroyed) return;
    const timer = Common.timMgr.setTimeout(null, () => {
      this.blows.delete(timer);
      this.hurt(damageType, amount, direction, attackerId, skillType, anchor, side);
      if (!this.blows.size) this.runAfterBlows();
    }, frames * FRAME_MS);
    this.blows.add(timer);
  }

  /** What a blow causes waits for it: nobody falls before being hit. */
  whenHit(then: () => void): void {
    if (this.blows.size) this.afterBlows.push(then);
    else then();
  }

  /** He lives again: no blow that is still to land lays him down. */
  getUp(): void { this.afterBlows.length = 0; }

  private runAfterBlows(): void {
    for (const then of this.afterBlows.splice(0)) then();
  }

  hurt(damageType: number, amount: number, direction: number, attackerId: number, skillType: number, anchor: Anchor = null, side = 0): void {
    const { actor } = this;
    if (damageType !== DamageBit.quiet) {
      actor.playAction('hurt');
      this.showHit(skillType);
    }
    if (damageType & DamageBit.client) this.loseLife(amount);
    // Numbers tell the player of his own fight; those of a whole battle would bury it.
    if (actor.visible && (this.isOwn || isOwnSide(attackerId))) this.showPopText(damageType, -amount, direction, skillType, anchor, side);
  }

  private showHit(skillType: number): void {
    const { hurteffect } = SkillUtils.getSkillByType(skillType) ?? {};
    const { isHangUp, needHideSkillEff } = Logics.systemSetLogic;
    if (hurteffect && this.actor.visible && !Common.minisize && !isHangUp && !needHideSkillEff) this.actor.effectPlay.play(hurteffect, 'hurt');
  }

  /** The server knows nothing of this fight. */
  private loseLife(amount: number): void {
    const { actor } = this;
    actor.life = Math.max(0, actor.life - amount);
    if (actor.life > 0) return;
    actor.updateLife = null;
    Logics.battleLogic.clearTargetEnemy(actor.id);
  }

  // ---- numbers ----

  /** The number of a hurt over the actor; `value` is below 0 for what it loses. */
  showPopText(damageType: number, value: number, direction: number, skillType = 0, anchor: Anchor = null, side = 0): void {
    if (Common.minisize) return;
    const at = anchor ?? this.onScreen();
    Logics.effectFont.show(value, at.x, at.y, popKind(damageType, value, skillType, this.isOwn), side || direction, hitSize(Number(value)));
  }

  /** A gain over the actor: experience, merit, money or an attribute, as one bit each. */
  showAttriText(kind: number, value: number): void {
    if (Common.minisize) return;
    const { x, y } = this.onScreen();
    if (kind === Gain.exp) Logics.effectFont.show(value, x, y, EEfectFontType.EXP, 1);
    else if (kind === Gain.merit) Logics.effectFont.show(value, x, y, EEfectFontType.JG, 1);
    else showGain(kind, value, x + GAIN_SHIFT, y - GAIN_SHIFT);
  }

  private shout(kind: number, skillType: number): void {
    const role = Logics.storyLogic.player;
    if (!role) return;
    const { x, y } = Common.mapCamera.projectToScreen(role.position, place);
    Logics.effectFontHanHua.show(0, x + SHOUT_SHIFT, y + SHOUT_SHIFT, kind, 1, skillType);
  }

  private onScreen(): { x: number; y: number } {
    return Common.mapCamera.projectToScreen(this.actor.position, place);
  }

  private get isOwn(): boolean { return this.actor === Logics.storyLogic.player; }

  // ---- end ----

  reset(): void {
    this.removeAllMagicEffect();
    Common.timMgr.clearTask(this.poseTask);
    for (const timer of this.blows) Common.timMgr.clearTask(timer);
    this.blows.clear();
    this.afterBlows.length = 0;
  }

  destroy(): void {
    this.reset();
  }
}

/** The own role, or what fights for it: companions play under its id, or under none. */
const isOwnSide = (id: number): boolean => id === 0 || id === Game.player.id;

/*
 * Stages a looping show of one skill in a small 3D scene beside a tip. `show` builds the scene and
 * a figure with the player's look, then `run` casts, moves the figure if the skill does, puts it
 * back and books itself again. The steps share the scene, figure and row, which exist only between
 * `show` and `close`, so every delay goes through `after`, where `close` can cancel it.
 */
import { getClass } from '#engine/ClassRegistry';
import { Ease } from '#engine/Ease';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Effect } from '#game/actors/Effect';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { effectTimes } from '#game/fight/effectTables';
import type { SkillRow } from '#game/fight/skills';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Logics } from '#game/Logics';

export const PREVIEW = { width: 360, height: 430 };
const [FIRST_MS, NEXT_MS, USUAL_MS] = [700, 500, 3000];
/**
 * Counted from the start of a round, except the last, which is how long the dash itself takes.
 */
const [BLINK_AFTER_MS, DASH_AFTER_MS, DASH_MS] = [300, 500, 150];
const SIZE = 0.6;
/** The figure looks across the scene, so that a stroke is seen from its side. */
const TURN = 50;
const LOWER = { x: 0, y: -12, z: 0 };

/** A small figure that looks like the player and casts a skill over and over. */
export class SkillPreview {
  private scene: UIScene3D | undefined;
  private figure: PlayerRole | undefined;
  private struck: Effect | undefined;
  private slide: Tween | null = null;
  private timers: number[] = [];
  private row: SkillRow | undefined;

  /** Casts another skill; nothing without a picture of one. */
  show(parent: Sprite, x: number, row: SkillRow): void {
    // Filling the tip again with the same skill lets the show go on instead of starting over.
    // `close` forgets the row, so the same skill can be shown anew afterwards.
    if (row.id === this.row?.id) return;
    this.close();
    // Looked up by name, as the import above is of the type alone: until the scene's module has
    // been loaded elsewhere, there is no preview.
    const Scene = getClass('UIScene3D') as (new () => UIScene3D) | undefined;
    const own = Logics.storyLogic.player;
    if (!Scene || !own || !row.showeffect) return;
    this.row = row;
    const scene = (this.scene = new Scene());
    scene.mouseEnabled = false;
    scene.setPosAndRatate(LOWER, { x: 0, y: 0, z: 0 });
    parent.addChild(scene);
    scene.updateViewport(PREVIEW.width, PREVIEW.height, x);
    const figure = (this.figure = new PlayerRole());
    figure.copyLook(own);
    figure.load();
    figure.scale = SIZE;
    scene.addChild3D(figure.mesh);
    this.stand();
    this.after(FIRST_MS, this.run);
  }

  /**
   * May be called at any time, also twice or before a `show`. Timers and slide end along with the
   * figure, since their steps take it and the row for granted.
   */
  close(): void {
    for (const timer of this.timers) Common.timMgr.clearTask(timer);
    this.timers = [];
    this.slide?.clear();
    this.slide = null;
    this.struck?.destroy();
    this.figure?.destroy();
    this.scene?.destroy();
    this.struck = this.figure = this.scene = this.row = undefined;
  }

  /**
   * Takes shares of the viewport, not lengths: 0.4 across is 144 of 360. Needs the scene.
   */
  private at(across: number, down: number): { x: number; y: number; z: number } {
    const { x, y, z } = this.scene!.unprojectXZFromScreen(PREVIEW.width * across, PREVIEW.height * down);
    return { x, y, z };
  }

  private stand(): void {
    const figure = this.figure!;
    figure.position = this.at(0.4, 0.72);
    figure.rotationY = TURN;
  }

  /**
   * An arrow function, because the timer is given it bare, without an owner.
   */
  private readonly run = (): void => {
    const { type = 0, effect } = this.row!;
    const goal = this.at(0.72, 0.6);
    if (SkillUtils.isShunyiSkill(type)) {
      // The figure is moved first and casts at the goal, whereas a dash casts at home and slides
      // later.
      this.after(BLINK_AFTER_MS, () => {
        this.figure!.position = goal;
        this.cast();
      });
    } else {
      this.cast();
      if (SkillUtils.isMoveSkill(type)) this.after(DASH_AFTER_MS, () => this.slideTo(goal));
    }
    // Runs from the start of the round, not from the cast. An effect without a row, or with a time
    // of 0, gets 3000 ms.
    this.after(effectTimes.row(effect ?? '')?.time || USUAL_MS, () => {
      this.stand();
      this.after(NEXT_MS, this.run);
    });
  };

  private slideTo(goal: { x: number; y: number; z: number }): void {
    const figure = this.figure!;
    const place = { x: figure.position.x, y: figure.position.y, z: figure.position.z };
    // The tween changes a plain copy, which is assigned to the figure whole at each update.
    this.slide = Tween.to(place, goal, DASH_MS, Ease.linear, () => { this.slide = null; }, 0, () => { figure.position = place; });
  }

  private cast(): void {
    const { action, effect, effectspot, pointeffect, hurteffect, showeffect = '' } = this.row!;
    const figure = this.figure!;
    figure.attack(action ?? '');
    // Reads "name|scale|x-y-z": "slash|1.5|0-2-1" plays slash at 1.5 with offset 0, 2, 1. Without
    // exactly three numbers the offset is zero.
    const [name, scale = '1', place = ''] = showeffect.split('|');
    const offset = place.split('-').map(Number);
    const [x, y, z] = offset.length === 3 ? offset : [0, 0, 0];
    // What falls from the sky does so beside the figure.
    const strikes = !effect && name === pointeffect;
    if (!strikes) figure.effectPlay.playAuto(name, effectspot || 'root', { x, y, z }, false, Number(scale) || 1);
    const beside = strikes ? name : hurteffect;
    if (!beside || beside === '0') return;
    // One effect serves all rounds and is loaded afresh for each.
    const struck = (this.struck ??= new Effect());
    struck.reload(beside);
    struck.scale = SIZE;
    struck.position = this.at(0.66, 0.62);
    this.scene!.addChild3D(struck.mesh);
  }

  private after(ms: number, step: () => void): void {
    this.timers.push(Common.timMgr.setTimeout(null, step, ms));
  }
}

import type { Animator } from '#engine/world/Animator';
import type { ModelInstance } from '#engine/world/ModelInstance';
import { Logics } from '#game/Logics';
import { StatusType } from '#game/status/StatusType';
import { Actor } from './Actor';
import { EnumAction } from './EnumAction';
import { EnumGame } from './EnumGame';

/** An actor that plays named actions. */
export class MotionActor extends Actor {
  protected _animator: Animator | null = null;
  protected _currentAction: string | null = null;
  /** Asked for before the model stood. */
  protected _suspendAction: string | null = null;
  protected _pauseAction = false;
  protected _mouseCursor = '';
  ableMove = true;

  get currentAction(): string | null { return this._currentAction; }

  /** Picture of the pointer over the figure. */
  get mouseCursor(): string { return this._mouseCursor; }
  set mouseCursor(value: string) { this._mouseCursor = value; }

  override load(): void {
    this._animator = null;
    super.load();
  }

  override reset(): void {
    this._animator = null;
    this._currentAction = null;
    this._suspendAction = null;
    this._pauseAction = false;
    super.reset();
  }

  protected override updateReady(): void {
    super.updateReady();
    if (!this._animator && this._mesh) this.getAnimatorMesh(this._mesh);
    // Another body has done nothing yet: that of somebody who lies dead has to fall as well.
    if (this._animator?.current === null) this._currentAction = null;
    const action = this._suspendAction ?? this.restAction;
    this._suspendAction = null;
    this.playAction(action);
    this.pauseAction = this._pauseAction;
  }

  protected getAnimatorMesh(model: ModelInstance): void {
    this._animator = model.animator;
  }

  /** Changes to another action, after a turn when a direction in degrees is given. One that plays already goes on. */
  switchTo(action: string, direction = -1): void {
    const wanted = this.actionFilter(action);
    if (direction !== -1) this.turn(direction);
    if (wanted !== this._currentAction) this.changeAction(wanted);
  }

  /**
   * Asks for an action. Before the model stands it is dropped, or kept until then with `suspend`. The dead stay dead,
   * and only who stands shows that he was hit.
   */
  playAction(action: string, suspend = false): void {
    if (!this.isReadyOk) {
      if (suspend) this._suspendAction = action;
      return;
    }
    const wanted = this.liesDead ? EnumAction.ACTION_DIE : action;
    if (wanted === EnumAction.ACTION_DIE && this._currentAction === EnumAction.ACTION_DIE) return;
    if (wanted === EnumAction.ACTION_HURT && this._currentAction !== EnumAction.ACTION_STAND) return;
    this.changeAction(this.actionFilter(wanted));
  }

  private get liesDead(): boolean {
    const { statusLogic } = Logics;
    return this.id !== 0 && (statusLogic.hasStatus(this.id, StatusType.dead) || statusLogic.hasStatus(this.id, StatusType.fallen));
  }

  get pauseAction(): boolean { return this._pauseAction; }
  set pauseAction(value: boolean) {
    this._pauseAction = value;
    if (this._animator) this._animator.speed = value ? 0 : 1;
  }

  /** Plays a state. A missing one is replaced once: attacks by the first attack, all else by standing. */
  changeAction(action: string, replace = true): void {
    if (!this._animator) {
      this._currentAction = action;
      return;
    }
    const state = this._animator.getState(action);
    if (!state) {
      if (replace) this.changeAction(action.includes(EnumAction.ACTION_MAGIC) ? `${EnumAction.ACTION_MAGIC}0` : EnumAction.ACTION_STAND, false);
      return;
    }
    state.loop = this._checkAnimationLoop(action) && action !== EnumAction.ACTION_CHUANGONG;
    if (!this._checkAnimationLoop(action)) state.endScript ??= (ended) => this.playActionEnd(ended);
    this._animator.play(action);
    this._currentAction = action;
  }

  /** An action that plays once has ended. */
  protected playActionEnd(action: string): void {
    if (this._currentAction === EnumAction.ACTION_DIE || action !== this._currentAction) return;
    this.changeAction(this.actionFilter(this.restAction));
  }

  /** What it plays when it was asked for nothing else. */
  protected get restAction(): string { return EnumAction.ACTION_STAND; }

  /** What the kind plays when it is asked for an action. */
  actionFilter(action: string): string { return action; }

  protected _checkAnimationLoop(action: string): boolean { return EnumGame.isLoopAction(action); }
}

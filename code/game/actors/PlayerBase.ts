import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import type { FighterProxy } from '#game/fight/FighterProxy';
import { ActorParts } from './ActorParts';
import { EnumAction } from './EnumAction';
import { MoveActor } from './MoveActor';

/** Nearer than anything on a map. */
const FOREMOST = 1e6;

/** An actor that fights. */
export class PlayerBase extends MoveActor {
  level = 0;
  /** The skill it is using; 0 for none. */
  useMagicId = 0;
  /** False for those whose life nobody needs to see. */
  needRedBar = true;
  /** Called with the actor whenever its life changes. */
  updateLife: ((actor: PlayerBase) => void) | null = null;
  /** Called once, with the id, when its life comes to its end by the client's own count. */
  dieToCall: ((id: number) => void) | null = null;
  /** Each actor's own: who is gone is kept by nobody. */
  private readonly followed = new Followed<'life'>();
  private _life = 0;
  private _maxLife = 0;
  private _realVisible = true;
  private _fighter: FighterProxy | null | undefined;

  get life(): number {
    this.followed.read('life');
    return this._life;
  }

  set life(value: number) {
    if (value === this._life) return;
    const dies = value <= 0 && this._life > 0;
    this._life = value;
    this.followed.changed('life');
    if (this._actorRed) this._actorRed.life = value;
    this.updateLife?.(this);
    if (!dies || !this.dieToCall) return;
    const tell = this.dieToCall;
    this.dieToCall = null;
    tell(this.id);
  }

  get maxLife(): number { return this._maxLife; }
  set maxLife(value: number) {
    this._maxLife = value;
    if (this._actorRed) this._actorRed.maxLife = value;
  }

  protected override get redLife(): number { return this._life; }
  protected override get redMaxLife(): number { return this._maxLife; }
  protected override get hidesRed(): boolean { return !this.needRedBar || !this._realVisible || this.hasFallen; }

  /** Skills, hurts and numbers; null until combat has brought its part. */
  get fighter(): FighterProxy | null {
    if (this._fighter === undefined) this._fighter = ActorParts.fighter(this);
    return this._fighter;
  }

  get aliving(): boolean { return this._maxLife === 0 || this._life > 0; }

  alive(): boolean { return this.aliving; }

  /** It lies dead, or falls. The last blow may have taken its life a moment before. */
  get hasFallen(): boolean { return this._currentAction === EnumAction.ACTION_DIE; }

  /** False while a setting hides the actor. Then only what is told of its look is kept. */
  get realVisible(): boolean { return this._visible && this._realVisible; }
  set realVisible(value: boolean) {
    this._realVisible = value;
    this.applyVisible();
  }

  protected override applyVisible(): void {
    super.applyVisible();
    if (this._realVisible) return;
    this.mesh.active = false;
    if (this._actName) this._actName.active = false;
    if (this._actorRed) this._actorRed.visible = false;
  }

  /** Plays an attack. */
  attack(action: string): void {
    if (action) this.playAction(action);
  }

  /** Falls. The killer, when known, is the one to fall away from. */
  die(killer: PlayerBase | null = null, _flag = false): void {
    this.stopMoving(false);
    if (killer && killer !== this) this.turn(this.angleTo(killer.mapX, killer.mapY));
    this.playAction(EnumAction.ACTION_DIE);
    this.checkShowRed(false);
  }

  /** Who was hit, or hits, shows how much life is left. */
  checkShowRed(flag = true): void {
    if (flag) this.showRed();
    else this._actorRed?.hide();
  }

  /** Shows the number of a hurt over the head. */
  showPopText(flags: number, value: number, direction: number): void {
    this.fighter?.showPopText(flags, value, direction);
  }

  removeAllMagicEffect(): void {
    this._fighter?.removeAllMagicEffect();
  }

  protected get isOwn(): boolean { return this.id !== 0 && this.id === Common.playerID; }

  /** In a crowd the player finds himself by his name: no other covers it. */
  protected override get nameDepth(): number { return this.isOwn ? FOREMOST : super.nameDepth; }

  override reset(): void {
    this.updateLife = null;
    this.dieToCall = null;
    this._fighter?.reset();
    this._realVisible = true;
    this._life = 0;
    this._maxLife = 0;
    this.level = 0;
    this.useMagicId = 0;
    this.needRedBar = true;
    super.reset();
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this._fighter?.destroy();
  }
}

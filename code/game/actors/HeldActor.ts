import { frames } from '#engine/frames';
import { skinunreal, windthunderswordtype } from './actorTables';
import { WornActor } from './WornActor';

/** Weapon skins below this stand in a table of their own. */
const FIRST_COMMON_SKIN = 100;

/** What a role holds in its right hand. */
export class HeldActor extends WornActor {
  protected readonly joint = 'right_arms1';
  /** The size that roles give it. */
  readonly _scaleNum = 1.1;
  /** Becomes visible only when it has been in place for a moment. */
  isShowAfterLoad = false;

  protected override updateReady(): void {
    super.updateReady();
    this.changeEffect();
    if (this.isShowAfterLoad) frames.once(20, this, this.show);
  }

  private show(): void {
    this.visible = true;
  }

  /** Plays the effects of the skin. */
  changeEffect(): void {
    this.playLook(this.typeId > 0 ? (this.typeId < FIRST_COMMON_SKIN ? windthunderswordtype : skinunreal).row(this.typeId) : undefined);
  }

  /** Weapons have no name. */
  override showName(): void {}

  override reset(): void {
    frames.clear(this, this.show);
    this.isShowAfterLoad = false;
    super.reset();
  }
}

import { Image } from '#engine/Image';
import { Tween } from '#engine/Tween';
import { Game } from '#game/Game';

/** A picture that plays one short animation and then goes back to the pool it came from, by itself. */
export abstract class PooledPicture extends Image {
  // Fields of its pool.
  needReset = true;
  inLink = 0;
  nextLink: this | null = null;

  private _sourceUrl = '';
  private isPlaying = false;

  /** A texture, or an atlas and a texture joined by "/". The atlas is "common" when none is named. */
  set sourceUrl(value: string) {
    this._sourceUrl = value;
    if (this.onStage) this.showSource();
  }

  reset(): void {
    this.alpha = 1;
    this.scale = 1;
    this.skin = '';
    this._sourceUrl = '';
  }

  /** Gives itself back to its class's pool. */
  protected abstract giveBack(): void;

  protected begin(): void {
    this.isPlaying = true;
  }

  /** The animation is over. */
  protected end(): void {
    if (!this.isPlaying) return;
    this.isPlaying = false;
    Tween.clearAll(this);
    this.removeSelf();
    this.giveBack();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.showSource();
  }

  /** Its screen went away before it had arrived. */
  protected override onDisable(): void {
    super.onDisable();
    this.end();
  }

  private showSource(): void {
    const cut = this._sourceUrl.lastIndexOf('/');
    if (this._sourceUrl) this.skin = Game.guiTheme.getTextureUrl(this._sourceUrl.slice(cut + 1), this._sourceUrl.slice(0, Math.max(0, cut)));
  }
}

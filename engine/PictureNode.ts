import { Events } from './Events';
import { parseSizeGrid, type Picture, type SizeGrid } from './Picture';
import { pictures } from './pictures';
import { Changed, Sprite } from './Sprite';

/** Base of the widgets that show one picture, named by `skin`. */
export class PictureNode extends Sprite {
  private _skin = '';
  private _sizeGrid = '';
  private grid: SizeGrid | null = null;
  protected picture: Picture | null = null;

  /** Short address of the picture. Empty: draws nothing, yet keeps its set size and takes the pointer. */
  get skin(): string { return this._skin; }
  set skin(value: string) {
    const next = value ?? '';
    if (next === this._skin) return;
    const { width, height } = this;
    this._skin = next;
    this.picture?.off(Events.change, this, this.pictureArrived);
    this.picture = next ? pictures.get(next) : null;
    if (this.picture && !this.picture.hasSize) {
      this.picture.on(Events.change, this, this.pictureArrived);
      pictures.fetch?.(this.picture);
    }
    this.invalidate(Changed.content);
    this.skinChanged();
    if (this.width !== width || this.height !== height) this.contentResized();
  }

  /** Where it stands there is still nothing to be seen. */
  get isAwaited(): boolean { return this.picture?.isAwaited ?? false; }

  /** Borders that do not stretch: "top,right,bottom,left". Without any, those listed for the picture count. */
  get sizeGrid(): string { return this._sizeGrid; }
  set sizeGrid(value: string) {
    this._sizeGrid = value ?? '';
    this.grid = parseSizeGrid(this._sizeGrid);
    this.invalidate(Changed.content);
  }

  protected get activeGrid(): SizeGrid | null {
    return this._sizeGrid ? this.grid : (this.picture?.grid ?? null);
  }

  /** The set or natural size changed through the content. */
  protected contentResized(): void {
    this.invalidate(Changed.size | Changed.place | Changed.content);
    this.raiseResize();
  }

  protected skinChanged(): void {}

  protected override sizeChanged(): void {
    this.invalidate(Changed.content);
  }

  protected override onDestroy(): void {
    this.picture?.off(Events.change, this, this.pictureArrived);
  }

  private pictureArrived(): void {
    this.picture?.off(Events.change, this, this.pictureArrived);
    this.skinChanged();
    this.contentResized();
  }
}

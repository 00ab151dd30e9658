import { PlatePart } from './PlatePart';
import { platePicture, type PlatePicture } from './platePictures';

/** A picture of an interface atlas on a plate; of a strip, one frame of it. */
export class PlateImage extends PlatePart {
  private picture: PlatePicture | null = null;
  private name = '';
  /** Frames one above the other, and the one that shows. */
  frames = 1;
  index = 0;

  /** `changed` is called when the picture has arrived, because only then is its size known. */
  constructor(private readonly changed: () => void, name = '', atlas = 'common') {
    super();
    if (name) this.setTexture(name, atlas);
  }

  setTexture(name: string, atlas = 'common'): void {
    const address = `${atlas}/${name}.png`;
    if (address === this.name) return;
    this.name = address;
    this.picture?.waiting.delete(this.changed);
    this.picture = platePicture(address);
    if (!this.picture.image) this.picture.waiting.add(this.changed);
  }

  get texture(): string { return this.name; }

  get hasTexture(): boolean { return this.name !== ''; }

  get width(): number { return this.picture?.width ?? 0; }
  get height(): number { return (this.picture?.height ?? 0) / this.frames; }

  override paint(pen: CanvasRenderingContext2D): void {
    if (!this.picture?.image) return;
    const { width, height } = this;
    pen.drawImage(this.picture.image, 0, this.index * height, width, height, 0, 0, width, height);
  }

  override destroy(): void {
    super.destroy();
    this.picture?.waiting.delete(this.changed);
    this.picture = null;
  }
}

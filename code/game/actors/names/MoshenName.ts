import { ActName } from './ActName';
import { ActorName } from './ActorName';
import { PlateImage } from './PlateImage';

/** The plate of a demon god or demon soul: its rank over its name. */
export class MoshenName extends ActorName {
  private _title = 0;
  private _titleImage: PlateImage | null = null;

  /** `picture`: how the pictures of the ranks begin; none for kinds whose rank is not drawn. */
  constructor(holder: ActName, id: number, private readonly picture = 'img_moshen_') {
    super(holder, id);
  }

  /** Its rank, from 0 for none. */
  get title(): number { return this._title; }
  set title(value: number) {
    if (value === this._title || this.destroyed) return;
    this._title = value;
    if (value > 0 && this.picture) {
      this._titleImage ??= this.addPart(new PlateImage(this.layoutLater));
      this._titleImage.setTexture(this.picture + value);
    } else this._titleImage = this.drop(this._titleImage);
    this.layoutLater();
  }

  override reckonHeigth(): void {
    super.reckonHeigth();
    if (!this._titleImage?.width || !this._nameLabel) return;
    this._titleImage.x = (ActName.FIXSIZE - this._titleImage.width) >> 1;
    this._titleImage.y = 0;
    this._nameLabel.y = this._titleImage.height + 4;
    this.validHeight += this._titleImage.height + 4;
  }
}

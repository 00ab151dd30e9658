import { ActName } from './ActName';
import { PlatePart } from './PlatePart';
import { PlateText } from './PlateText';

/** Lives and pieces of gear that a role has left in Dunmere, under its name. */
export class DNMName extends PlatePart {
  private readonly line = new PlateText('#fff4de', 14);
  private life = 0;
  private equip = 0;

  constructor(private readonly changed: () => void) {
    super();
  }

  updateLife(value: number): void {
    this.life = value;
    this.write();
  }

  updateEquip(value: number): void {
    this.equip = value;
    this.write();
  }

  private write(): void {
    this.line.text = `Mạng ${this.life} · Trang bị ${this.equip}`;
    this.changed();
  }

  /** Stands centred below the name. */
  layout(below: number): void {
    this.x = (ActName.FIXSIZE - this.width) >> 1;
    this.y = below;
  }

  get width(): number { return this.line.width; }
  get height(): number { return this.line.height; }

  override paint(pen: CanvasRenderingContext2D): void {
    this.line.paint(pen);
  }
}

import { Label } from '#engine/Label';
import type { Pen } from '#engine/Pen';
import { pictures } from '#engine/pictures';

const HEIGHT = 18;
/** The quality frame shows all round. */
const FRAME = 3;
/** Width of a digit by the font's size. */
const DIGIT = 0.62;

/** The amount on a cell: one node for the text and its dark plate, as a full bag shows hundreds of them. */
export class AmountLabel extends Label {
  private hasPlate = false;

  constructor() {
    super();
    Object.assign(this, { fontSize: 14, weight: 600, align: 'center', valign: 'middle', stroke: 1 });
  }

  /** Writes into the lower right corner of a cell. */
  write(text: string, color: string, cellWidth: number, cellHeight: number): void {
    this.hasPlate = text !== '' && text !== '0';
    this.text = text;
    this.color = color;
    this.fontSize = text.length > 7 ? 11 : 14;
    // Measuring would set the text twice.
    const width = Math.min(cellWidth - 2 * FRAME, Math.ceil(text.length * this.fontSize * DIGIT) + 6);
    this.size(width, HEIGHT).pos(cellWidth - FRAME - width, cellHeight - FRAME - HEIGHT);
  }

  override paint(pen: Pen): void {
    if (this.hasPlate) pen.picture(pictures.get('common/g-item2_20.png'), 0, 0, this.width, this.height);
    super.paint(pen);
  }
}

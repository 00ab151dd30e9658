import { Label } from '#engine/Label';
import type { Pen } from '#engine/Pen';
import { pictures } from '#engine/pictures';
import { stretchedSize } from '#engine/text/letterStretch';
import { lineHeight, textWidth } from '#engine/text/measure';

const HEIGHT = 18;
/** The quality frame shows all round. */
const FRAME = 3;
/** Beside the letters on the plate, both sides together. */
const BESIDE = 6;
const WEIGHT = 600;
const [LARGE, SMALL] = [14, 11];
/** From so many letters on they are small. */
const LONG = 8;

/** The amount on a cell: one node for the text and its dark plate, as a full bag shows hundreds of them. */
export class AmountLabel extends Label {
  private hasPlate = false;

  constructor() {
    super();
    this.fontSize = LARGE;
    this.weight = WEIGHT;
    this.align = 'center';
    this.valign = 'middle';
    this.stroke = 1;
  }

  /** Writes into the lower right corner of a cell. */
  write(text: string, color: string, cellWidth: number, cellHeight: number): void {
    this.hasPlate = text !== '' && text !== '0';
    this.text = text;
    this.color = color;
    const room = cellWidth - 2 * FRAME;
    const size = text.length < LONG ? LARGE : SMALL;
    const fitting = Math.floor((room - BESIDE) / textWidth(text, 1, WEIGHT));
    // Small cells of phones: as large as needed, as far as there is room.
    const wanted = Math.max(size, Math.min(stretchedSize(this, size), fitting));
    // A number with a long unit takes two lines, where no small letters bring it into one.
    const hasUnit = text.includes(' ');
    this.fontSize = hasUnit && fitting >= SMALL ? Math.min(wanted, fitting) : wanted;
    const needed = Math.ceil(textWidth(text, this.fontSize, WEIGHT)) + BESIDE;
    this.wordWrap = needed > room && hasUnit;
    const width = Math.min(room, needed);
    const height = this.wordWrap ? 2 * lineHeight(SMALL) : HEIGHT;
    this.size(width, height).pos(cellWidth - FRAME - width, cellHeight - FRAME - height);
  }

  override paint(pen: Pen): void {
    if (this.hasPlate) pen.picture(pictures.get('common/g-item2_20.png'), 0, 0, this.width, this.height);
    super.paint(pen);
  }
}

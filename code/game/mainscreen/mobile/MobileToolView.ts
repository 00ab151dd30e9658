import { IconField } from '#game/mainscreen/functionTable';
import { IconHostBase } from '#game/mainscreen/IconHostBase';

const COLUMNS = 2;
const PITCH_X = 102;
const PITCH_Y = 112;

/** The player's own things, in the drawer beside the grid. */
export class MobileToolView extends IconHostBase {
  constructor() {
    super(IconField.tools, 50);
    this.pos(330, 116);
  }

  protected override layOut(): void {
    const shown = this.keep(({ isShow }) => isShow);
    shown.forEach((record, i) => this.place(record, PITCH_X * (i % COLUMNS), PITCH_Y * Math.floor(i / COLUMNS)));
  }
}

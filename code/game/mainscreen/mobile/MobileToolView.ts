/*
 * Lays the shown tools out row by row, with more columns as soon as two would need more rows than
 * the drawer has room for.
 */
import { IconField } from '#game/mainscreen/functionTable';
import { IconHostBase } from '#game/mainscreen/IconHostBase';
import { rowsInDrawer } from '#game/mainscreen/screenSpace';

const TOP = 116;
const COLUMNS = 2;
const PITCH_X = 102;
const PITCH_Y = 112;

/** The player's own things, in the drawer beside the grid. */
export class MobileToolView extends IconHostBase {
  constructor() {
    super(IconField.tools, 50);
    this.pos(330, TOP);
  }

  protected override layOut(): void {
    const shown = this.keep(({ isShow }) => isShow);
    // With room for 5 rows, 13 tools take ceil(13 / 5) = 3 columns.
    const columns = Math.max(COLUMNS, Math.ceil(shown.length / rowsInDrawer(TOP, PITCH_Y)));
    shown.forEach((record, i) => this.place(record, PITCH_X * (i % columns), PITCH_Y * Math.floor(i / columns)));
  }
}

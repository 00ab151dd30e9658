/*
 * Lays out the icons to be shown row by row in two rows, three columns wide or wider if needed:
 * seven make four columns, so the fifth begins the second row.
 */
import { IconField } from './functionTable';
import { IconHostBase } from './IconHostBase';

const ROWS = 2;
const COLUMNS = 3;
const PITCH = 54;

/** The player's own things, at the right end of the status bar. */
export class ToolIconView extends IconHostBase {
  constructor() {
    super(IconField.tools, 50);
    this.pos(976, 2);
  }

  protected override layOut(): void {
    const shown = this.keep(({ isShow }) => isShow);
    const columns = Math.max(COLUMNS, Math.ceil(shown.length / ROWS));
    this.records.forEach((record) => this.makeSmall(record));
    shown.forEach((record, i) => this.place(record, PITCH * (i % columns), PITCH * Math.floor(i / columns)));
  }
}

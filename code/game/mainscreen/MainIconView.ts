import { stage } from '#engine/Stage';
import { IconField } from './functionTable';
import { IconHostBase, isGathered } from './IconHostBase';
import { iconWalk } from './iconWalk';

const COLUMNS = 7;
const PITCH = 54;
const TWO_ROWS = 2 * COLUMNS;

/** The grid of small icons: what the player grows. Those that open soon stand there in grey. */
export class MainIconView extends IconHostBase {
  constructor() {
    super(IconField.grid, 1000);
    if (stage.onMobile) this.size(280, 478).pos(30, 20);
    else this.size(370, 112).pos(529, 2);
  }

  protected override layOut(): void {
    const open = this.records.filter((record) => record.isOpen && !isGathered(record));
    for (const record of this.records) {
      this.makeSmall(record);
      if (!open.includes(record)) this.btns[record.funID]?.removeSelf();
    }
    if (stage.onMobile) {
      open.sort((a, b) => a.funID - b.funID);
      return iconWalk(open, 3, (record, column, row) => this.place(record, 100 * column, 80 * row));
    }
    // What two rows cannot hold makes a third on top, at its right.
    const more = Math.max(0, open.length - TWO_ROWS);
    this.y = more ? -45 : 2;
    iconWalk(open, COLUMNS, (record, column, row) => this.place(record, PITCH * column, PITCH * row), (row) => (row === 0 && more ? Math.max(0, COLUMNS - more) : 0));
  }
}

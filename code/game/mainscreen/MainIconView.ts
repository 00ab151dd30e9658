import { assign } from '#engine/assign';
import { Label } from '#engine/Label';
import { stage } from '#engine/Stage';
import type { CommonButton } from '#game/ui/button/CommonButton';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { IconField } from './functionTable';
import { IconHostBase } from './IconHostBase';
import { iconWalk } from './iconWalk';
import { rowsInDrawer } from './screenSpace';

const COLUMNS = 7;
const PITCH = 54;
const TWO_ROWS = 2 * COLUMNS;
const PLACES = 3 * COLUMNS;
const [DRAWER_TOP, DRAWER_COLUMNS, DRAWER_PITCH] = [20, 3, 80];

/** The grid of small icons: what the player grows. Those that open soon stand there in grey. */
export class MainIconView extends IconHostBase {
  constructor() {
    super(IconField.grid, 1000, GameFunNumber.MORE);
    if (stage.onMobile) this.size(280, 478).pos(30, DRAWER_TOP);
    else this.size(370, 112).pos(529, 2);
  }

  protected override layOut(): void {
    // A phone's drawer closes up behind an icon that has gone.
    const all = this.keep(({ isOpen, isShow }) => isOpen && (isShow || !stage.onMobile));
    const open = stage.onMobile ? all : this.withMore(all, PLACES);
    for (const record of [...this.records, this.more.record]) this.makeSmall(record);
    if (stage.onMobile) {
      open.sort((a, b) => a.funID - b.funID);
      const columns = Math.max(DRAWER_COLUMNS, Math.ceil(open.length / rowsInDrawer(DRAWER_TOP, DRAWER_PITCH)));
      return iconWalk(open, columns, (record, column, row) => {
        this.place(record, 100 * column, DRAWER_PITCH * row);
        const button = this.btns[record.funID];
        if (button && !button.hitArea) makeTouchable(button, record.distribute?.name ?? '');
      });
    }
    // What two rows cannot hold makes a third on top, at its right.
    const more = Math.max(0, open.length - TWO_ROWS);
    this.y = more ? -45 : 2;
    iconWalk(
      open,
      COLUMNS,
      (record, column, row) => this.place(record, PITCH * column, PITCH * row),
      (row) => (row === 0 && more ? Math.max(0, COLUMNS - more) : 0),
    );
  }
}

/** No pointer rests on a phone's icons to learn their names, and thumbs need the whole cell. */
function makeTouchable(button: CommonButton, name: string): void {
  button.hitArea = { x: -23, y: -4, width: 100, height: 80 };
  const label = button.addChild(new Label());
  label.size(100, 22).pos(-23, 53);
  assign(label, {
    text: name,
    fontSize: 16,
    bold: true,
    align: 'center',
    color: '#fff4de',
    stroke: 3,
    strokeColor: '#0b0e14',
    overflow: 'shrink',
    mouseEnabled: false,
  });
}

/*
 * Shows the attackers in a fixed column of rows that are made once and then refilled. Each update
 * hands entry i to row i, and the screen is arranged anew only when the number of entries has
 * changed.
 */
import { listOf } from '#engine/counts';
import { Sprite } from '#engine/Sprite';
import { Logics } from '#game/Logics';
import { arrangeSoon, standAs } from '#game/mainscreen/screenPlan';
import { ENERMY_MAXCOUNT } from './EnermyList';
import { EnermyView } from './EnermyView';

const PITCH = 60;

/** The players who attack the own role, one below the other. */
export class EnermyTargetView extends Sprite {
  private readonly rows = listOf(ENERMY_MAXCOUNT, (i) => this.addChild(new EnermyView()).pos(0, PITCH * i));

  private count = 0;

  constructor() {
    super();
    this.mouseThrough = true;
    // The area is a function because the height follows the rows visible when it is asked: two
    // give 120.
    standAs(this, 'foes', { area: () => ({ x: 0, y: 0, width: this.rows[0].width, height: PITCH * this.rows.filter(({ visible }) => visible).length }) });
  }

  /** Somebody has hit, for the first time or again. */
  setEnermyView(): void {
    this.updateinfo();
  }

  updateinfo(): void {
    const { magicLogic } = Logics;
    const entries = magicLogic.hideMapId() ? [] : magicLogic.getEnermyList();
    // Rows beyond the last entry receive undefined and hide themselves.
    this.rows.forEach((row, i) => row.setEnermyInfo(entries[i]));
    if (this.count === entries.length) return;
    this.count = entries.length;
    arrangeSoon();
  }
}

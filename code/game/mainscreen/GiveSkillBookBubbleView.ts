import type { Rectangle } from '#engine/Sprite';
import { Logics } from '#game/Logics';
import { IconField } from './functionTable';
import { IconHostBase } from './IconHostBase';
import { iconWalk } from './iconWalk';
import { arrangeSoon, standAs } from './screenPlan';

const ATLAS = 3;
const COLUMNS = 4;
const PITCH = 75;
const FIRST = 210;
/** So many small icons are fetched one by one; more come with their atlas. */
const MOST_SINGLE = 6;

/** Gifts of skill books, on the right below the activities. They fill from the right. */
export class GiveSkillBookBubbleView extends IconHostBase {
  private hasAtlas = false;

  constructor() {
    super(IconField.skillBooks, 250);
    this.size(300, 300);
    this._destroyRes = false;
    standAs(this, 'gifts', { area: () => this.area, when: () => Logics.mainScreenLogic.hasIcons });
  }

  /** From the first icon, at the right, to the last. */
  private get area(): Rectangle {
    const count = Object.values(this.btns).filter(({ parent }) => parent).length;
    const width = PITCH * Math.min(COLUMNS, count);
    return { x: FIRST + PITCH - width, y: 0, width, height: PITCH * Math.ceil(count / COLUMNS) };
  }

  protected override layOut(): void {
    const shown = this.records.filter(({ isShow }) => isShow);
    const isSmall = shown.length <= MOST_SINGLE;
    if (!isSmall && !this.hasAtlas && !this._hideLoadUI.length) {
      this.addLoad(ATLAS, 'activityicon');
      if (this.isPopup) this.startLoad();
    }
    for (const record of this.records) {
      record.isSmallTexture = isSmall;
      // Only the large pictures hold their names.
      if (isSmall) record.bottomtext ||= record.distribute?.name ?? '';
      if (!record.isShow) this.btns[record.funID]?.removeSelf();
    }
    if (!isSmall && !this.hasAtlas) return;
    iconWalk(
      shown.filter((record) => !this.isGathered(record)),
      COLUMNS,
      (record, column, row) => this.place(record, FIRST - PITCH * column, PITCH * row),
      (row) => (row === 1 ? 1 : 0),
    );
    arrangeSoon();
  }

  override hide_loadTotalComplete(): void {
    super.hide_loadTotalComplete();
    this.hasAtlas = true;
    this.layOutAfterMs = 50;
    this.updateCommonButton();
  }
}

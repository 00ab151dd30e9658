import { Events } from '#engine/Events';
import type { Point, Rectangle } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { IconRowsBase, PITCH_X, PITCH_Y } from './IconRowsBase';
import { NotifyBubbleType } from './NotifyBubbleType';
import { NotifyData } from './NotifyData';
import { iconScale, lowestTracker, takenSpace } from './screenSpace';

const EDGE = 8;
/** Icons in a row at most: wide screens keep them together. */
const MOST = 7;
/** A name may touch so much of what stands below it. */
const TOUCH = 12;
/** No function's number. */
const MORE = -1;
const PHONE_ROWS = 4;
/** A phone's rows stand closer: the third ends above the skills. */
const rowsOf = () => (stage.onMobile ? { top: 0, pitch: 106 } : { top: EDGE, pitch: PITCH_Y * iconScale() });

/** Rows at the upper edge, from the right. Where something else stands already they have a gap. */
export abstract class TopIconRows extends IconRowsBase {
  /** Stands for all that have no place. */
  private readonly more = Object.assign(new NotifyData(MORE), { iscollection: true, isShow: true, skin: 'mainscreen/btn_zjm_qh.png' });
  /** In its panel. */
  private rest: readonly NotifyData[] = [];

  /** `others` choose their places first. */
  constructor(field: number, private readonly others?: TopIconRows) {
    super({ field, anchor: 'rt', x: 0, y: 0, columns: MOST });
    others?.on(Events.change, this, this.updateCommonButton);
    this.more.type = field;
  }

  override registerCommonButton(funId: number): NotifyData {
    return super.registerCommonButton(funId).on(Events.change, this, this.markMore);
  }

  override getOwnerList(funId: number): readonly NotifyData[] | undefined {
    return funId === MORE ? this.rest : super.getOwnerList(funId);
  }

  /** The player's tasks begin below. */
  get foot(): number {
    const { top, pitch } = rowsOf();
    return Math.min(lowestTracker(), top + this.endRow * pitch);
  }

  /** Where its icons stand on the screen. */
  private get icons(): Rectangle[] {
    const scale = iconScale();
    const { pitch } = rowsOf();
    return [...this.records, this.more].filter(({ isShow, funID }) => isShow && this.btns[funID]?.parent).map(({ position: { x, y } }) => ({ x: Game.scaleWidth + x * scale + 1, y: y * scale + 1, width: PITCH_X * scale - 2, height: pitch - 2 }));
  }

  /** A phone's thumbs and the player's tasks need what is below. */
  protected override get rows(): number {
    const { top, pitch } = rowsOf();
    // Those that come last always have some place.
    return (stage.onMobile ? PHONE_ROWS : Math.max(1, Math.floor((lowestTracker() - top) / pitch))) + (this.others ? 1 : 0);
  }

  protected override arrange(shown: readonly NotifyData[], places: readonly Point[]): void {
    const placed = shown.length > places.length ? places.length - 1 : shown.length;
    this.rest = shown.slice(placed);
    for (const { funID } of this.rest.length ? this.rest : [this.more]) this.btns[funID]?.removeSelf();
    // At the top its panel has room.
    super.arrange(this.rest.length ? [this.more, ...shown.slice(0, placed)] : shown, places);
    this.more.bottomtext = `+${this.rest.length}`;
    this.markMore();
  }

  protected override cells(row: number, left: number): Point[] {
    const scale = iconScale();
    const { top, pitch } = rowsOf();
    const width = PITCH_X * scale;
    const y = top + row * pitch;
    const taken = [...takenSpace(), ...(this.others?.icons ?? [])].filter((part) => part.y < y + pitch - TOUCH && part.y + part.height > y);
    const free: Point[] = [];
    for (let right = Game.scaleWidth - EDGE; right >= width && free.length < Math.min(MOST, left);) {
      const x = right - width;
      const part = taken.find((one) => one.x < right && one.x + one.width > x);
      if (!part) free.unshift({ x: (x - Game.scaleWidth) / scale, y: y / scale });
      // A phone has no room to keep columns.
      right = part && stage.onMobile ? part.x : x;
    }
    return free;
  }

  private markMore(): void {
    this.more.bubble = this.rest.some(({ bubble }) => bubble === NotifyBubbleType.Notice) ? NotifyBubbleType.Notice : NotifyBubbleType.None;
  }
}

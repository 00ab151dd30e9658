import { Events } from '#engine/Events';
import type { Point, Rectangle } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { IconRowsBase, PITCH_X, PITCH_Y } from './IconRowsBase';
import type { NotifyData } from './NotifyData';
import { iconScale, lowestTracker, takenSpace } from './screenSpace';

const EDGE = 8;
/** Icons in a row at most: wide screens keep them together. */
const MOST = 7;
/** More than two rows nobody reads, and a newcomer learns one. */
const ROWS = 2;
const NEWCOMER_LEVEL = 50;
/** A name may touch so much of what stands below it. */
const TOUCH = 12;
/** The time left below a name reaches out of its row. */
const TIMER = 10;
const PHONE_ROWS = 4;
/** A phone's rows stand closer: the third ends above the skills. */
const rowsOf = () => (stage.onMobile ? { top: 0, pitch: 106 } : { top: EDGE, pitch: PITCH_Y * iconScale() });

/** Rows at the upper edge, from the right. Where something else stands already they have a gap. */
export abstract class TopIconRows extends IconRowsBase {
  /** `others` choose their places first. */
  constructor(field: number, private readonly others?: TopIconRows) {
    super({ field, anchor: 'rt', x: 0, y: 0, columns: MOST });
    others?.on(Events.change, this, this.updateCommonButton);
  }

  /** The player's tasks begin below. */
  get foot(): number {
    const { top, pitch } = rowsOf();
    return Math.min(lowestTracker(), top + this.endRow * pitch + (stage.onMobile ? 0 : TIMER));
  }

  /** Where its icons stand on the screen. */
  private get icons(): Rectangle[] {
    const scale = iconScale();
    const { pitch } = rowsOf();
    return [...this.records, this.more.record].filter(({ isShow, funID }) => isShow && this.btns[funID]?.parent).map(({ position: { x, y } }) => ({ x: Game.scaleWidth + x * scale + 1, y: y * scale + 1, width: PITCH_X * scale - 2, height: pitch - 2 }));
  }

  /** A phone's thumbs and the player's tasks need what is below. */
  protected override get rows(): number {
    const { top, pitch } = rowsOf();
    // Those that come last always have some place.
    const most = Game.player.level < NEWCOMER_LEVEL ? 1 : ROWS;
    return (stage.onMobile ? PHONE_ROWS : Math.max(1, Math.min(most, Math.floor((lowestTracker() - top) / pitch)))) + (this.others ? 1 : 0);
  }

  protected override arrange(shown: readonly NotifyData[], places: readonly Point[]): void {
    const placed = this.withMore(shown, places.length);
    // At the top its panel has room.
    super.arrange(this.more.rest.length ? [placed.at(-1)!, ...placed.slice(0, -1)] : placed, places);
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
}

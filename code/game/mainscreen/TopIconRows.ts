import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { besideThePlates, iconScale, plateWidth } from './besideThePlates';
import { IconRowsBase, PITCH_X, PITCH_Y } from './IconRowsBase';
import { headTop, roleRoom, targetFrame } from './roleSpace';

/** The map's name and its buttons end here. */
const PLATE_FOOT = 90;
const EDGE = 8;
/** So much of the frame's top is empty. */
const FRAME_EDGE = 12;

/** Rows at the upper edge, left of the map's name. Those that would reach down to the role and his target leave both free. */
export abstract class TopIconRows extends IconRowsBase {
  constructor(field: number, y: number) {
    super({ field, anchor: 'rt', x: -plateWidth(), y, columns: besideThePlates });
  }

  protected override cells(row: number, left: number): number[] {
    const scale = iconScale();
    const { scaleWidth } = Game;
    const frame = targetFrame();
    const top = this.plan.y + row * PITCH_Y * scale;
    if (top + PITCH_Y * scale <= frame.y + FRAME_EDGE) return super.cells(row, left);
    const pitch = PITCH_X * scale;
    const end = scaleWidth - plateWidth();
    const middle = scaleWidth / 2;
    const room = top < headTop() ? frame.width / 2 : roleRoom();
    // A phone is too low for many rows: there they stand at both sides of him, else at the right, below the map's name too.
    const more = !stage.onMobile && top >= PLATE_FOOT ? Math.floor((plateWidth() - EDGE) / pitch) : 0;
    const free: number[] = [];
    for (let column = -besideThePlates(scaleWidth); column < more; column++) {
      const x = end + column * pitch;
      if (x >= middle + room || (stage.onMobile && x + pitch <= middle - room)) free.push(column * PITCH_X);
    }
    return free.length > 0 ? free.slice(-left) : super.cells(row, left);
  }
}

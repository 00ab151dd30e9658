import type { Rectangle, Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';

/** A dialog that can stand beside another one. */
interface Sistered extends Sprite {
  sister?: Sistered | null;
  /** 1 right of the sister, -1 left, 0 the side left over. */
  _sisterPosition: number;
  _sisterOffsetY: number;
  isPopup: boolean;
  /** What stands at its sides, outside of its frame. */
  readonly beside: readonly Sprite[];
  /** What is seen of it. */
  readonly seenArea: Rectangle;
  /** Shows it smaller than it is made, or as it is. */
  fit(size: number): void;
  updateViewport(): void;
}

/** So wide is a window's frame. */
const FRAME = 36;
/** Two windows that would not fit side by side become so much smaller at most. */
const LEAST = 0.9;
/** On phones a window fills the screen's height, its plaque included; small ones become so much larger at most. */
const PHONE = { most: 1.4, plaque: 18, edge: 4 };

/** Where dialogs stand on the screen. */
export class LayerManager {
  /** Centres a dialog, in the size in which it can be read, in an area of the screen; with its shown sister, the two side by side as one group. */
  center(dialog: Sistered, { offsetX, offsetY, width, height }: { offsetX: number; offsetY: number; width: number; height: number }): void {
    const area = { x: offsetX, y: offsetY, width, height };
    const sister = dialog.sister;
    if (!sister?.isPopup) {
      const size = stage.onMobile ? onPhone(area, dialog.width + 2 * Math.max(...reach(dialog)), dialog.seenArea.height) : 1;
      return stand(dialog, middle(area.x, area.width, dialog.width * size), area, 0, size);
    }
    const [left, right] = inOrder(dialog, sister);
    const [before, between] = [reach(left)[0], reach(left)[1] + reach(right)[0]];
    const wanted = widthOf(left) + widthOf(right);
    const size = stage.onMobile
      ? onPhone(area, wanted, Math.max(left.seenArea.height, right.seenArea.height))
      : Math.max(LEAST, Math.min(1, area.width / wanted));
    // Where there is no room for both, the left one stands whole, over the right one's frame.
    const covered = between ? 0 : Math.max(0, Math.min(FRAME, wanted - area.width / size));
    const x = Math.max(area.x, middle(area.x, area.width, wanted * size)) + before * size;
    stand(left, x, area, left._sisterOffsetY, size);
    stand(right, x + (left.width + between - covered) * size, area, right._sisterOffsetY, size);
  }

  /** Whether two dialogs can stand side by side in so much room, a little smaller than usual or in this size. */
  haveRoom(dialog: Sistered, sister: Sistered, width: number, size = LEAST): boolean {
    return (widthOf(dialog) + widthOf(sister)) * size <= width;
  }
}

/** The left one first. */
function inOrder(dialog: Sistered, sister: Sistered): readonly [Sistered, Sistered] {
  const isFirst = dialog._sisterPosition === -1 || (dialog._sisterPosition === 0 && sister._sisterPosition === 1);
  return isFirst ? [dialog, sister] : [sister, dialog];
}

/** How far its tabs stand out to the left and to the right. */
function reach({ beside, width }: Sistered): readonly [left: number, right: number] {
  const shown = beside.filter(({ visible }) => visible);
  return [Math.max(0, ...shown.map(({ x }) => -x)), Math.max(0, ...shown.map((tabs) => tabs.x + tabs.width - width))];
}

const widthOf = (dialog: Sistered): number => reach(dialog)[0] + dialog.width + reach(dialog)[1];

const onPhone = (area: Rectangle, width: number, height: number): number =>
  Math.min(PHONE.most, area.width / width, (area.height - PHONE.edge) / (height + PHONE.plaque));

function stand(dialog: Sistered, x: number, area: Rectangle, shift: number, size: number): void {
  dialog.fit(size);
  const plaque = stage.onMobile ? PHONE.plaque * size : 0;
  dialog.pos(
    Math.round(x + dialog.pivotX * size),
    Math.round(middle(area.y + plaque, area.height - plaque, dialog.height * size) + shift + dialog.pivotY * size),
  );
  dialog.updateViewport();
}

/** An odd rest drops its half pixel; what is larger than the area stands out on both sides. */
function middle(from: number, space: number, size: number): number {
  return from + (Math.trunc(space - size) >> 1);
}

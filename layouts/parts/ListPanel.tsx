import type { Markup } from '../../tools/layouts/elements';
import { Caption } from './Caption';
import { Countdown } from './Countdown';
import { Dot } from './Dot';
import { Extras } from './Extras';
import { rootOf, type Role, type Whole } from './roles';
import { SceneIn, type Scenic } from './Scene';

export interface ListRoles extends Scenic {
  list?: Role;
  /** Size of a cell, and its layout ("vip.VipTabRender") for pages with sample content. */
  cell?: readonly [width: number, height: number];
  shows?: string;
  /** Its cells are item cells. */
  items?: boolean;
  columns?: number;
  gap?: number | readonly [number, number];
  /** The cells stand in one row that page arrows move. */
  across?: boolean;
  time?: Role;
  prev?: Role;
  next?: Role;
  prevDot?: Role;
  nextDot?: Role;
  title?: string;
  desc?: Role;
  help?: Role;
}

const EDGE = 20;
const ARROW = 44;

/** Room of the scroll bar beside the cells. */
const BAR = 22;

/** Cells of a fixed number share the width that is left over: first between them, then on both sides. */
function spread(cell: number, columns: number | undefined, gap: ListRoles['gap'], width: number): { x: number; gap: readonly [number, number] } {
  const [across, down] = typeof gap === 'object' ? gap : [gap ?? 8, gap ?? 8];
  if (!columns) return { x: 0, gap: [across, down] };
  const wide = gap === undefined && columns > 1 ? Math.max(across, Math.min(20, Math.floor((width - columns * cell) / (columns - 1)))) : across;
  return {
    x: Math.max(0, Math.floor((width - columns * (cell + wide) + wide) / 2)),
    gap: [wide, gap === undefined && columns > 1 ? Math.min(wide, 14) : down],
  };
}

/** What a list page holds: countdown top right, text top left, the list below, arrows at its sides, leftovers at the foot. */
export const listContent = (roles: ListRoles & Pick<Whole, 'extra'>, width: number, height: number): Markup => {
  const { list = '__list', cell = [64, 64], shows, items, columns, gap, across, time, prev, next, prevDot, nextDot, title, desc, help, scene, extra } = roles;
  const top = time || title || desc || help ? 64 : EDGE;
  const foot = extra ? 76 : EDGE;
  const side = prev || next ? EDGE + ARROW + 10 : EDGE;
  const room: [number, number] = [width - 2 * side, height - top - foot];
  // Rows before a place lie close: between them it would show in slits.
  const cells = spread(cell[0], columns, gap ?? (scene && columns === 1 ? 0 : undefined), room[0] - (across ? 0 : BAR));
  return [
    <image skin="panel" x={EDGE - 8} y={top - 10} size={[width - 2 * EDGE + 16, room[1] + 20]} />,
    scene ? <SceneIn name={scene} feet={[width / 2, top + room[1] * 0.7]} room={[EDGE - 5, top - 7, width - 2 * EDGE + 10, room[1] + 14]} /> : null,
    title ? <Caption text={title} x={EDGE} y={16} /> : null,
    desc ? <text var={desc} kind="dim" x={title ? 340 : EDGE + 4} y={22} width={width - (title ? 340 : 24) - 280} /> : null,
    time ? <Countdown name={time} right={help ? EDGE + 50 : EDGE} y={12} /> : null,
    help ? <button var={help} label="?" size={[40, 40]} right={EDGE} y={12} /> : null,
    <list
      var={list}
      x={side + cells.x}
      y={top}
      size={[room[0] - 2 * cells.x, room[1]]}
      cell={cell}
      shows={shows}
      items={items}
      columns={columns}
      gap={cells.gap}
      scroll={across ? undefined : true}
    />,
    prev ? <button var={prev} look="arrow" x={EDGE + ARROW / 2} y={top + room[1] / 2 - ARROW / 2} pivotX={ARROW / 2} scaleX={-1} /> : null,
    next ? <button var={next} look="arrow" right={EDGE} y={top + room[1] / 2 - ARROW / 2} /> : null,
    prevDot ? <Dot name={prevDot} x={EDGE + 26} y={top + room[1] / 2 - 30} /> : null,
    nextDot ? <Dot name={nextDot} right={EDGE - 6} y={top + room[1] / 2 - 30} /> : null,
    <Extras name={extra} center="x" bottom={EDGE} />,
  ];
};

/** Tab page with one list. */
export const ListPanel = ({ size = [996, 579], children, ...roles }: ListRoles & Whole) => (
  <view size={size} {...rootOf(roles)}>
    {listContent(roles, ...size)}
    {children}
  </view>
);

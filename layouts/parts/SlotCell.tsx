/*
 * Lays out a square piece or skill in the middle of its cell, with the marks placed by the edges
 * of that square, not of the cell. They follow it when `size` or `name` changes it.
 */
import { Dot } from './Dot';
import { Extras } from './Extras';
import { rootOf, type Role, type Whole } from './roles';

interface SlotRoles {
  icon?: Role;
  skill?: boolean;
  lock?: Role;
  up?: Role;
  stars?: Role;
  dot?: Role;
  select?: Role;
  name?: Role;
}

/** One worn piece or skill, with its marks. */
export const SlotCell = ({
  size = [84, 84],
  icon = '__icon',
  skill,
  lock,
  up,
  stars,
  dot,
  select = '__imgSelect',
  name,
  extra,
  children,
  ...rest
}: SlotRoles & Whole) => {
  const [width, height] = size;
  const below = name ? 24 : 0;
  // At most 72, with at least 4 free on each side. A cell of 84 by 84 gives 72 at (6, 6); with a
  // name below, only 84 - 8 - 24 = 52 at (16, 4).
  const side = Math.min(72, width - 8, height - 8 - below);
  const x = Math.round((width - side) / 2);
  const y = Math.round((height - below - side) / 2);
  // Capitalised because JSX would read a lower-case name as the element itself, not as this
  // variable.
  const Cell = skill ? 'skill' : 'item';
  return (
    <cell size={size} {...rootOf(rest)}>
      <Cell var={icon} x={x} y={y} size={[side, side]} />
      {lock ? <image var={lock} skin="lockedSlot" x={x} y={y} size={[side, side]} mark /> : null}
      {select ? <image var={select} name="selectBox" skin="chosenSlot" x={x - 6} y={y - 6} size={[side + 12, side + 12]} mark /> : null}
      {up ? <image var={up} skin="up" x={x + side - 20} y={y + side - 22} size={[18, 20]} mark /> : null}
      {stars ? <digits var={stars} look="level" value="" x={x + 2} y={y + side - 26} /> : null}
      {name ? <text var={name} kind="note" y={height - 22} width={width} align="center" /> : null}
      {dot ? <Dot name={dot} x={x + side - 14} y={y - 8} /> : null}
      <Extras name={extra} x={4} y={4} />
      {children}
    </cell>
  );
};

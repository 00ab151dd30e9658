/*
 * Lays out a tab as a button that fills the cell, with an image named `selectBox` that carries the
 * chosen state and has no skin of its own. The button shows the look, the label and the dot; a
 * name, a lock and extras lie over it. The shape of the cell decides the default look and how the
 * name runs.
 */
import type { SkinChoice } from '../../tools/layouts/elements';
import { Dot } from './Dot';
import { Extras } from './Extras';
import { rootOf, type Role, type Whole } from './roles';

interface TabRoles {
  button?: Role;
  select?: Role;
  dot?: Role;
  lock?: Role;
  /**
   * Lies over the button, so it ignores the mouse and lets clicks reach it. In an upright tab it
   * is a column 20 wide that wraps downwards.
   */
  name?: Role;
  label?: string;
  /**
   * Ignored when `skin` is given. Left out, it follows the size: `upTab` if higher than wide,
   * `sideTab` from a width of 180, otherwise `tab`; `edgeTab` has to be asked for.
   */
  look?: 'tab' | 'sideTab' | 'edgeTab' | 'upTab';
  /** A picture of its own instead of the usual look. */
  skin?: SkinChoice;
  /** The button keeps its chosen look by itself. */
  keeps?: boolean;
}

/** One tab of a list. The cell copies its mark's state to the button, which keeps the chosen look. */
export const TabCell = ({
  size = [132, 50],
  button = '__btn',
  select = '__imgSelect',
  dot,
  lock,
  name,
  label,
  look,
  skin,
  keeps = true,
  extra,
  children,
  ...rest
}: TabRoles & Whole) => {
  const [width, height] = size;
  const upright = height > width;
  return (
    <cell size={size} {...rootOf(rest)}>
      {select ? <image var={select} name="selectBox" size={size} mark /> : null}
      <button
        var={button}
        keeps={keeps}
        look={skin ? undefined : (look ?? (upright ? 'upTab' : width >= 180 ? 'sideTab' : 'tab'))}
        skin={skin}
        size={size}
        label={label}
        labelSize={Math.min(18, Math.round(height * 0.36), Math.round(width / 8))}
      >
        {dot ? <Dot name={dot} x={width - 20} y={-4} /> : null}
      </button>
      {name && upright ? (
        <text
          var={name}
          kind="heading"
          fontSize={16}
          x={width / 2 - 10}
          y={10}
          size={[20, height - 20]}
          align="center"
          valign="middle"
          wordWrap
          mouseEnabled={false}
        />
      ) : null}
      {name && !upright ? (
        <text var={name} kind="heading" x={16} y={Math.round((height - 24) / 2)} width={width - 32} align="center" mouseEnabled={false} />
      ) : null}
      {lock ? <image var={lock} skin="lock" size={[24, 24]} x={width - 34} center="y" mark /> : null}
      <Extras name={extra} x={6} y={6} />
      {children}
    </cell>
  );
};

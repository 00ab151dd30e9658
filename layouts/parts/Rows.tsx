/*
 * Three independent list cells: a line of text, a line of a ranking, and a player with an action.
 * Each works out its places from `size`, draws the optional parts whose names are given, and lets
 * the remaining ones take the freed width. The ranking and player rows give their chosen mark the
 * name `selectBox` beside its member name. Props that a row does not use itself go to the cell
 * through `rootOf`.
 */
import { Dot } from './Dot';
import { Extras } from './Extras';
import { Items } from './Items';
import { rootOf, type Role, type Whole } from './roles';

interface TextRoles {
  text?: Role;
  /**
   * Makes the rule at the bottom a member. With `ruled` alone the same rule is drawn without a
   * name; either way wrapped text gives up 10 of its height to it.
   */
  line?: Role;
  /** Has a line below that is no member. */
  ruled?: boolean;
  /** Takes two short lines instead of a long one. */
  wraps?: boolean;
}

/** A message: logs, tasks, winners. */
export const TextRow = ({ size = [290, 40], text = '__lblDesc', line, ruled, wraps = size[1] > 44, extra, children, ...rest }: TextRoles & Whole) => {
  // A cell higher than 44 wraps unless `wraps` says otherwise. The default 40 keeps one line, at y
  // = (40 - 22) / 2 = 9.
  const [width, height] = size;
  return (
    <cell size={size} {...rootOf(rest)}>
      {wraps ? (
        <text var={text} kind="note" size={[width, height - (line || ruled ? 10 : 0)]} valign="middle" wordWrap />
      ) : (
        <text var={text} x={8} y={Math.round((height - 22) / 2)} width={width - 16} />
      )}
      {line || ruled ? <image var={line} skin="line" bottom={0} size={[width, 3]} /> : null}
      <Extras name={extra} right={4} center="y" />
      {children}
    </cell>
  );
};

interface RankRoles {
  /** Place as text; places 1 to 3 have a medal instead. */
  place?: Role;
  /**
   * Takes the same column at the left as `place`, so of the two only one can be shown at a time
   * without overlap.
   */
  medal?: Role;
  name?: Role;
  score?: Role;
  items?: Role;
  mark?: Role;
}

/** A line of a rank list: place or medal, name, score, reward. */
export const RankRow = ({ size = [760, 76], place, medal, name, score, items, mark, extra, children, ...rest }: RankRoles & Whole) => {
  const [width, height] = size;
  const middle = Math.round((height - 22) / 2);
  // Share of the width that name and score get each. In a row of 760 with items the name is about
  // 167 wide, the score starts at about 274, and the items get floor(334.4 / 72) = 4 columns.
  // Without items both texts grow to about 274.
  const part = items ? 0.22 : 0.36;
  return (
    <cell size={size} {...rootOf(rest)}>
      <image skin="row" size={size} />
      {mark ? <image var={mark} name="selectBox" skin="rowChosen" size={size} mark /> : null}
      {place ? <text var={place} kind="heading" x={16} y={middle} width={60} align="center" /> : null}
      {medal ? <clip var={medal} skin="medals" x={20} center="y" size={[48, 48]} /> : null}
      {name ? <text var={name} kind="value" x={92} y={middle} width={width * part} /> : null}
      {score ? <text var={score} x={92 + width * (part + 0.02)} y={middle} width={width * part} /> : null}
      {items ? <Items name={items} columns={Math.floor((width * 0.44) / 72)} right={14} center="y" /> : null}
      <Extras name={extra} right={10} center="y" />
      {children}
    </cell>
  );
};

interface PersonRoles {
  head?: Role;
  name?: Role;
  level?: Role;
  power?: Role;
  /**
   * Stands at the right, moving left of the button if there is one, and takes 96 from the width of
   * the name.
   */
  online?: Role;
  button?: Role;
  label?: string;
  /**
   * Goes on the button, or in the corner of the cell when there is no button.
   */
  dot?: Role;
  select?: Role;
}

/** Another player: head, name, level, whether online, what can be done. */
export const PersonRow = ({
  size = [400, 84],
  head,
  name,
  level,
  power,
  online,
  button,
  label = 'Mời',
  dot,
  select,
  extra,
  children,
  ...rest
}: PersonRoles & Whole) => {
  const [width, height] = size;
  // The head ends at 74, so text starts at 88 beside it and at 20 without it. The name gets what
  // is left: with head, button and `online` in a row of 400 that is 400 - 88 - 130 - 96 = 86.
  const x = head ? 88 : 20;
  return (
    <cell size={size} {...rootOf(rest)}>
      <image skin="row" size={size} />
      {select ? <image var={select} name="selectBox" skin="rowChosen" size={size} mark /> : null}
      {head ? <image var={head} skin="common/img_txk_nan.png" x={14} center="y" size={[60, 60]} /> : null}
      {name ? <text var={name} kind="value" x={x} y={height / 2 - 26} width={width - x - (button ? 130 : 20) - (online ? 96 : 0)} /> : null}
      {level ? <text var={level} kind="note" x={x} y={height / 2 + 2} width={90} /> : null}
      {power ? <text var={power} kind="note" x={x + 96} y={height / 2 + 2} width={width - x - 96 - (button ? 126 : 16)} /> : null}
      {online ? <text var={online} kind="note" right={button ? 126 : 16} y={height / 2 - 24} width={90} align="right" /> : null}
      {button ? <button var={button} label={label} dot={dot} right={14} center="y" size={[100, 38]} /> : dot ? <Dot name={dot} right={2} y={-2} /> : null}
      <Extras name={extra} right={14} center="y" />
      {children}
    </cell>
  );
};

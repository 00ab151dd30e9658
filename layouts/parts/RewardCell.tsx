/*
 * Lays out one reward as a row or, when `upright`, as a card. `RewardCell` only picks the default
 * size and passes everything else on to `Row` or `Card`, which take the same roles but place them
 * differently. Both draw a part only if its member name is given, put the click picture `can`
 * before the button, and add the stamp after it. Neither keeps state; showing, hiding and filling
 * the members is left to the screen.
 */
import { Dot } from './Dot';
import { Extras } from './Extras';
import { Items } from './Items';
import { membersOf, rootOf, type Role, type Whole } from './roles';
import { Stamp } from './Stamp';

/**
 * Two parts do not wait for a name: the ground is drawn even without `bg`, and `items` falls back
 * to `__list`.
 */
interface RewardRoles {
  text?: Role;
  /** Further lines below the first. */
  line?: Role;
  items?: Role;
  /**
   * Given here, it overrides the number that a row works out from its width; a card takes 3
   * without it.
   */
  columns?: number;
  get?: Role;
  label?: string;
  /**
   * Sits on the button when `get` is given, otherwise in the upper right corner of the cell.
   */
  dot?: Role;
  done?: Role;
  /** A picture over the cell that can be clicked while the reward can be taken. */
  can?: Role;
  picture?: Role;
  /** With "Track" behind its name the frame around it. */
  progress?: Role;
  /** Ground that the screen changes. */
  bg?: Role;
  doneAs?: 'claimed' | 'done' | 'soldOut';
  /** Words as a picture at the top of a card, and what they say. */
  title?: Role;
  /**
   * Used by the upright card alone, and there only together with `title`.
   */
  titleSays?: string;
  /** A card instead of a row. */
  upright?: boolean;
}

/** A reward to take: text or picture, items, button; the stamp takes the button's place. */
export const RewardCell = ({ upright, size = upright ? [240, 400] : [400, 104], ...roles }: RewardRoles & Whole) =>
  upright ? <Card size={size} {...roles} /> : <Row size={size} {...roles} />;

/**
 * Keeps the frame's member name tied to that of its bar: "__bar" gives "__barTrack".
 */
const trackOf = (progress: string): string => `${progress}Track`;

const Row = ({
  size,
  text,
  line,
  items = '__list',
  columns,
  get,
  label = 'Nhận',
  dot,
  done,
  doneAs,
  can,
  picture,
  progress,
  bg,
  extra,
  children,
  ...rest
}: RewardRoles & Whole & { size: readonly [number, number] }) => {
  const [width, height] = size;
  // Below 560 there is no room for text beside the items, so the text takes the full width at the
  // top and the items go under it.
  const narrow = width < 560;
  // The stamp is centred on the button by this width, counting the stamp as 120 wide: its right
  // edge is at 14 + (140 - 120) / 2 = 24, or at 2 for a button of 96.
  const buttonWidth = narrow ? 96 : 140;
  const middle = (part: number): number => Math.round((height - part) / 2);
  // Width of the left part, which text, line and progress share. With a picture it is as wide as
  // the cell is high, otherwise 28% of the width: 213 of 760.
  const third = picture ? height : Math.round(width * 0.28);
  const itemsX = narrow ? 16 : third + 16;
  const room = width - itemsX - buttonWidth - 30;
  // Several names ask for one column each, a single list for up to 6, and both are cut to what
  // fits at 72 a column. The default row of 400 has room for 258, so floor(266 / 72) = 3; a row of
  // 760 without a picture has 361, so 5.
  const fitting = columns ?? Math.min(membersOf(items).length > 1 ? membersOf(items).length : 6, Math.floor((room + 8) / 72));
  return (
    <cell size={size} {...rootOf(rest)}>
      <image var={bg} skin="row" size={size} />
      {picture ? <image var={picture} skin="thin" x={8} y={8} size={[height - 16, height - 16]} /> : null}
      {text ? (
        <text
          var={text}
          kind={narrow ? 'value' : 'text'}
          x={20}
          y={narrow ? 8 : line || progress ? 14 : middle(22)}
          width={narrow ? width - 40 : third - 20}
          wordWrap={!narrow}
        />
      ) : null}
      {line ? <text var={line} kind="note" x={20} y={progress ? height - 58 : height - 40} width={third - 20} /> : null}
      {progress ? <image var={trackOf(progress)} skin="bar" x={12} bottom={10} size={[third - 14, 28]} /> : null}
      {progress ? <bar var={progress} fill="jade" x={20} bottom={17} size={[third - 30, 14]} /> : null}
      <Items name={items} columns={fitting} x={itemsX} y={narrow ? height - 70 : middle(64)} />
      {can ? <image var={can} size={size} /> : null}
      {get ? (
        <button var={get} look="gold" label={label} dot={dot} size={[buttonWidth, narrow ? 38 : 44]} right={14} y={narrow ? height - 57 : middle(44)} />
      ) : dot ? (
        <Dot name={dot} right={2} y={-4} />
      ) : null}
      {done ? <Stamp name={done} kind={doneAs} right={14 + Math.round((buttonWidth - 120) / 2)} y={narrow ? height - 66 : middle(58)} /> : null}
      <Extras name={extra} right={buttonWidth + 30} y={6} />
      {children}
    </cell>
  );
};

/**
 * Title, picture and items are placed from the top; line, progress and button from the bottom. A
 * taller card therefore opens up in the middle. The stamp does not follow the button here but
 * stands at 40% of the height, 160 of 400.
 */
const Card = ({
  size,
  text,
  line,
  items = '__list',
  columns = 3,
  get,
  label = 'Nhận',
  dot,
  done,
  doneAs,
  can,
  picture,
  progress,
  bg,
  title,
  titleSays,
  extra,
  children,
  ...rest
}: RewardRoles & Whole & { size: readonly [number, number] }) => {
  const [width, height] = size;
  const members = membersOf(items);
  // Several names are single item cells: "__a __b __c" makes `__a` the large one and puts `__b`
  // and `__c` in the grid below. A single name is a list that `Items` draws, so `first` stays
  // undefined and `others` empty, which skips both the large cell and the grid.
  const [first, ...others] = members.length > 1 ? members : [undefined];
  return (
    <cell size={size} {...rootOf(rest)}>
      <image var={bg} skin="panel" size={size} />
      <image skin="lineCenter" x={16} y={48} size={[width - 32, 3]} />
      {title ? <image var={title} skin="common/img_title_card.png" words={titleSays} center="x" y={12} size={[width - 60, 32]} /> : null}
      {text ? <text var={text} kind="heading" x={12} y={17} width={width - 24} align="center" /> : null}
      {picture ? <image var={picture} center="x" y={60} size={[120, 120]} /> : null}
      {first ? <item var={first} center="x" y={picture ? 70 : 78} size={[88, 88]} /> : null}
      {others.length ? <grid columns={columns} gap={8} center="x" y={190}><item var={others.join(' ')} /></grid> : null}
      {members.length === 1 ? <Items name={items} columns={columns} rows={2} center="x" y={picture ? 190 : 78} /> : null}
      {line ? <text var={line} kind="note" x={12} width={width - 24} align="center" bottom={84} /> : null}
      {progress ? <image var={trackOf(progress)} skin="bar" center="x" bottom={65} size={[width - 34, 28]} /> : null}
      {progress ? <bar var={progress} fill="jade" center="x" bottom={72} size={[width - 50, 14]} /> : null}
      {can ? <image var={can} size={size} /> : null}
      {get ? (
        <button var={get} look="gold" label={label} dot={dot} size={[180, 48]} center="x" bottom={18} />
      ) : dot ? (
        <Dot name={dot} right={2} y={-4} />
      ) : null}
      {done ? <Stamp name={done} kind={doneAs} center="x" y={Math.round(height * 0.4)} /> : null}
      <Extras name={extra} center="x" bottom={110} />
      {children}
    </cell>
  );
};

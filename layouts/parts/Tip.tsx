/*
 * Lays out a hover tip and, separately, one part of an item tip. `Tip` first reserves a head and a
 * foot according to the roles given, then divides the height between them among its texts.
 * `TipPart` stacks its lines below an optional title. The places here are those for the given
 * `size`.
 */
import { Extras } from './Extras';
import { Items } from './Items';
import { membersOf, rootOf, type Role, type Whole } from './roles';

interface TipRoles {
  head?: Role;
  /** The head is an item cell. */
  item?: Role;
  name?: Role;
  power?: Role;
  line?: Role;
  text?: Role;
  items?: Role;
  /**
   * Drawn only when there are `items`; it then adds 30 to the foot.
   */
  itemsTitle?: string;
  bg?: Role;
}

/** Hover tip: picture, name and power in the head, text below, maybe a row of items. Its screen sets the height by the text. */
export const Tip = ({ size = [378, 300], head, item, name, power, line, text, items, itemsTitle, bg, extra, children, ...rest }: TipRoles & Whole) => {
  const [width, height] = size;
  // A name alone does not count as a head: it gets the plain ground and a lower top.
  const hasHead = head || item || power;
  const x = head || item ? 92 : 20;
  // Where the texts begin: below the head, below a name alone, or near the upper edge.
  const top = hasHead ? 100 : name ? 46 : 16;
  const foot = items ? 92 + (itemsTitle ? 30 : 0) : 16;
  const texts = membersOf(text);
  // Equal share of height for each text. With a head, titled items and two texts in 300 it is (300
  // - 100 - 122) / 2 = 39, so they start at 100 and 139. The `Math.max` keeps the divisor at 1
  // when there is no text.
  const step = Math.floor((height - top - foot) / Math.max(1, texts.length));
  return (
    <tips size={size} {...rootOf(rest)}>
      <image var={bg} skin={hasHead ? 'tipFrame' : 'tipPlain'} size={size} />
      {head ? <image var={head} x={16} y={14} size={[64, 64]} /> : null}
      {item ? <item var={item} x={16} y={14} /> : null}
      {name ? <text var={name} kind="name" x={x} y={14} width={width - x - 16} /> : null}
      {line ? <text var={line} kind="note" x={x} y={48} width={width - x - 16} /> : null}
      {power ? <digits var={power} value="" x={x - 12} y={42} scaleX={0.7} scaleY={0.7} size={[200, 50]} /> : null}
      {texts.map((member, i) => <text var={member} kind="dim" x={20} y={top + i * step} width={width - 40} wordWrap leading={2} />)}
      {items && itemsTitle ? <text kind="heading" text={itemsTitle} x={20} bottom={90} /> : null}
      {items ? <Items name={items} columns={Math.floor((width - 32) / 72)} x={20} bottom={16} /> : null}
      <Extras name={extra} x={20} y={top} />
      {children}
    </tips>
  );
};

/**
 * Lines, pictures and list all start at the same height, 38 under a title or 8 without, and make
 * no room for one another. Lines are at most 26 apart and move closer when there are many: two in
 * a height of 80 are floor(42 / 2) = 21 apart.
 */
interface TipPartRoles {
  title?: Role;
  lines?: Role;
  line?: Role;
  pictures?: Role;
  list?: Role;
}

/** A part of the item tip; the tip stacks those that apply and asks each for its height. */
export const TipPart = ({ size = [350, 80], title, lines, line, pictures, list, extra, children, ...rest }: TipPartRoles & Whole) => (
  <plain size={size} {...rootOf(rest)}>
    {line ? <image var={line} skin="line" x={0} y={0} size={[size[0], 3]} /> : null}
    {title ? <text var={title} kind="heading" x={6} y={8} width={size[0] - 12} /> : null}
    {membersOf(lines).map((member, i, all) => (
      <text
        var={member}
        kind="dim"
        x={6}
        y={(title ? 38 : 8) + i * Math.min(26, Math.floor((size[1] - 38) / all.length))}
        width={size[0] - 12}
        wordWrap
        leading={4}
      />
    ))}
    {pictures ? <row gap={6} x={6} y={title ? 38 : 8}><image var={pictures} size={[40, 40]} /></row> : null}
    {list ? <list var={list} x={6} y={title ? 38 : 8} size={[size[0] - 12, size[1] - (title ? 44 : 14)]} items gap={6} /> : null}
    <Extras name={extra} x={6} y={8} />
    {children}
  </plain>
);

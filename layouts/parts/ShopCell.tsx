/*
 * Lays out goods for sale as a row with the icon at the left, or as a card with everything centred
 * when `upright`. Both shapes share one list of parts, and each part chooses its place by
 * `upright` as it is drawn. Only the ground and the icon are there without a name being passed.
 * `money` and `get` also change the parts beside them.
 */
import { Dot } from './Dot';
import { Extras } from './Extras';
import { rootOf, type Role, type Whole } from './roles';
import { Stamp } from './Stamp';

interface ShopRoles {
  icon?: Role;
  name?: Role;
  price?: Role;
  /** The price before, and the line that strikes it out. */
  old?: Role;
  /**
   * Has a fixed length of 80 and lies 9 below the top of `old` in both shapes, so the two have to
   * be moved together.
   */
  strike?: Role;
  /**
   * In a row with a button it is cut short to stay clear of it: 340 - 100 - 116 = 124 wide, ending
   * at 224, while the button starts at 232.
   */
  limit?: Role;
  tag?: Role;
  /**
   * Picture of the currency before the price. It moves the price right by 28 in a row; in a card
   * the price becomes left-aligned and starts just after the picture instead of being centred.
   */
  money?: Role;
  get?: Role;
  label?: string;
  dot?: Role;
  sold?: Role;
  upright?: boolean;
}

/** Goods: icon, name, price, what is left of the limit, button. */
export const ShopCell = ({
  upright,
  size = upright ? [235, 390] : [340, 122],
  icon = '__icon',
  name,
  price,
  old,
  strike,
  limit,
  tag,
  money,
  get,
  label = 'Mua',
  dot,
  sold,
  extra,
  children,
  ...rest
}: ShopRoles & Whole) => {
  const [width] = size;
  const center = upright ? ({ center: 'x' } as const) : {};
  // Where text starts in a row: the icon covers 16 to 88, and 12 are left free.
  const left = 100;
  const align = upright ? 'center' : 'left';
  // 235 - 24 = 211 in a default card, 340 - 100 - 12 = 228 in a default row.
  const textWidth = upright ? width - 24 : width - left - 12;
  // Takes the height for each shape and adds the matching x: `at(18, 14)` is (12, 18) in a card
  // and (100, 14) in a row.
  const at = (uprightY: number, rowY: number) => (upright ? { x: 12, y: uprightY } : { x: left, y: rowY });
  return (
    <cell size={size} {...rootOf(rest)}>
      <image skin={upright ? 'panel' : 'row'} size={size} />
      {name ? <text var={name} kind="value" {...at(18, 14)} width={textWidth} align={align} /> : null}
      <item var={icon} {...center} {...(upright ? { y: 62, size: [88, 88] as const } : { x: 16, center: 'y' as const, size: [72, 72] as const })} />
      {old ? <text var={old} kind="note" {...at(200, 42)} width={textWidth} align={align} /> : null}
      {strike ? (
        <image var={strike} skin="strike" {...(upright ? { center: 'x' as const, y: 209 } : { x: left, y: 51 })} size={[80, 3]} />
      ) : null}
      {money ? <image var={money} skin="gold" {...(upright ? { x: width / 2 - 60, y: 226 } : { x: left - 4, y: 64 })} size={[28, 28]} /> : null}
      {price ? (
        <text
          var={price}
          kind="price"
          {...(upright ? { x: money ? width / 2 - 28 : 12, y: 228 } : { x: left + (money ? 28 : 0), y: 66 })}
          width={upright && !money ? textWidth : 110}
          align={money ? 'left' : align}
        />
      ) : null}
      {limit ? (
        <text
          var={limit}
          kind="note"
          {...(upright ? { x: 12, bottom: 76 } : { x: left, bottom: 8 })}
          width={upright ? textWidth : get ? width - left - 116 : textWidth}
          align={align}
        />
      ) : null}
      {get ? (
        <button
          var={get}
          look="jade"
          label={label}
          dot={dot}
          {...(upright ? { center: 'x' as const, bottom: 18, size: [150, 46] as const } : { right: 12, bottom: 12, size: [96, 38] as const })}
        />
      ) : dot ? (
        <Dot name={dot} right={2} y={-4} />
      ) : null}
      {tag ? <image var={tag} skin="common/img_tag_x.png" words="HOT" size={[52, 22]} /> : null}
      {sold ? <Stamp name={sold} kind="soldOut" {...(upright ? { center: 'x' as const, y: 150 } : { right: 4, bottom: 2 })} /> : null}
      <Extras name={extra} right={8} y={8} />
      {children}
    </cell>
  );
};

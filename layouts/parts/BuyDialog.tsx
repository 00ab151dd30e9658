/*
 * Builds a purchase dialog: the goods on a market scene, an optional amount picker, up to three
 * lines of sums, and the buttons. Everything down to the sums has a fixed distance from the top
 * while the buttons hang from the bottom, so a lower `size` brings the two together. The picker
 * brings fixed member names of its own, which the screen has to use.
 */
import { Amount } from './Amount';
import { Extras } from './Extras';
import { rootOf, type Role, type Whole } from './roles';
import { EDGED, PlacePanel } from './Scene';

interface BuyRoles {
  title?: string;
  item?: Role;
  name?: Role;
  price?: Role;
  /** What the player has of the money. */
  have?: Role;
  total?: Role;
  limit?: Role;
  /** The player chooses how many. */
  amount?: boolean;
  ok?: Role;
  okLabel?: string;
  cancel?: Role;
  cancelLabel?: string;
  /** Pictures of the coin beside price, sum and purse. */
  coins?: Role;
}

/** Buying something, one or as many as he chooses. */
export const BuyDialog = ({
  size = [460, 430],
  title = 'Mua',
  item = '__icon',
  name,
  price,
  have,
  total,
  limit,
  amount,
  ok = '__okBtn',
  okLabel = 'Mua',
  cancel,
  cancelLabel = 'Hủy',
  coins,
  extra,
  children,
  ...rest
}: BuyRoles & Whole) => {
  const [width] = size;
  const coin = (coins ?? '').trim().split(/\s+/);
  // Lines that have no member drop out and the later ones move up. `coin` is read by the place
  // after that: with `price` and `have` but no `total`, the second coin belongs to `have`. Three
  // lines end at 232 + 2 * 36 + 34 = 338, above the buttons, which start at 360 in the usual
  // height.
  const lines = ([['Đơn giá', price], ['Tổng', total], ['Đang có', have]] as const).filter(([, member]) => member);
  return (
    <dialog size={size} {...rootOf(rest)}>
      <frame title={title} />
      <PlacePanel name="market" x={20} y={52} size={[width - 40, 110]} feet={[0.5, 0.9]} isDark />
      <item var={item} x={38} y={67} size={[80, 80]} />
      {name ? <text var={name} kind="name" x={134} y={76} width={width - 168} {...EDGED} /> : null}
      {limit ? <text var={limit} kind="note" x={134} y={112} width={width - 168} {...EDGED} /> : null}
      {amount ? <Amount center="x" y={176} /> : null}
      {lines.map(([label, member], i) => (
        <area x={36} y={232 + i * 36} size={[width - 72, 34]}>
          <image skin="stripe" size={[width - 72, 34]} />
          <text kind="dim" text={label} x={16} y={7} />
          <image var={coin[i]} skin="gold" x={152} y={2} size={[30, 30]} />
          <text var={member} kind={member === total ? 'price' : 'value'} x={190} y={member === total ? 5 : 7} width={width - 278} />
        </area>
      ))}
      <row gap={36} center="x" bottom={22}>
        {cancel ? <button var={cancel} label={cancelLabel} size={[140, 48]} /> : null}
        <button var={ok} look="gold" label={okLabel} size={[160, 48]} />
      </row>
      <Extras name={extra} center="x" bottom={80} />
      {children}
    </dialog>
  );
};

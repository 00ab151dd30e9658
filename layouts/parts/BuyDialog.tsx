import { Extras } from './Extras';
import { rootOf, type Role, type Whole } from './roles';

interface BuyRoles {
  title?: string;
  item?: Role;
  name?: Role;
  price?: Role;
  /** What the player has of the money. */
  have?: Role;
  total?: Role;
  limit?: Role;
  /** Field with the amount. */
  amount?: Role;
  less?: Role;
  more?: Role;
  max?: Role;
  ok?: Role;
  okLabel?: string;
  cancel?: Role;
  cancelLabel?: string;
  /** Pictures of the coin beside price, sum and purse. */
  coins?: Role;
}

/** Choosing how many to buy. */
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
  less,
  more,
  max,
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
  const lines = ([['Đơn giá', price], ['Tổng', total], ['Đang có', have]] as const).filter(([, member]) => member);
  return (
    <dialog size={size} {...rootOf(rest)}>
      <frame title={title} />
      <image skin="panel" x={20} y={52} size={[width - 40, 104]} />
      <item var={item} x={38} y={68} size={[72, 72]} />
      {name ? <text var={name} kind="name" x={126} y={74} width={width - 160} /> : null}
      {limit ? <text var={limit} kind="note" x={126} y={112} width={width - 160} /> : null}
      {amount ? (
        <row gap={10} center="x" y={176}>
          {less ? <button var={less} label="-" size={[44, 40]} /> : null}
          <input var={amount} align="center" size={[120, 40]} restrict="0-9" text="1" />
          {more ? <button var={more} label="+" size={[44, 40]} /> : null}
          {max ? <button var={max} label="Tối đa" size={[88, 40]} /> : null}
        </row>
      ) : null}
      {lines.map(([label, member], i) => (
        <area x={60} y={232 + i * 34} size={[width - 120, 34]}>
          <text kind="dim" text={label} y={6} />
          <image var={coin[i]} skin="gold" x={104} y={2} size={[30, 30]} />
          <text var={member} kind="value" x={140} y={6} width={width - 270} />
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

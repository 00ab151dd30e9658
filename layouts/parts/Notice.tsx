import { Extras } from './Extras';
import { Items } from './Items';
import { rootOf, type Role, type Whole } from './roles';

interface NoticeRoles {
  title?: Role;
  caption?: string;
  text?: Role;
  item?: Role;
  /** A picture instead of the item, such as a boss's head. */
  picture?: Role;
  go?: Role;
  label?: string;
  close?: Role;
  time?: Role;
}

/** Corner reminder: title, item, text, one wide button, a small cross. Its gaps let clicks through. */
export const Notice = ({
  size = [300, 236],
  title,
  caption,
  text,
  item,
  picture,
  go = '__btnConfirm',
  label = 'Xem ngay',
  close = '__closeBtn',
  time,
  extra,
  children,
  ...rest
}: NoticeRoles & Whole) => {
  const [width] = size;
  // With room below, shorter lines leave no single word on the last.
  const inset = item || picture || extra ? 16 : 32;
  return (
    <view size={size} mouseThrough {...rootOf(rest)}>
      <image skin="tipPlain" size={size} mouseEnabled />
      <image skin="caption" x={10} y={10} size={[width - 60, 34]} />
      {title ?? caption ? <text var={title} text={caption} kind="heading" x={40} y={15} width={width - 96} /> : null}
      {item ? <Items name={item} columns={3} center="x" y={58} /> : null}
      {picture ? <image var={picture} center="x" y={54} size={[72, 72]} /> : null}
      {text ? <text var={text} x={inset} y={item || picture ? 130 : 62} width={width - 2 * inset} align="center" wordWrap /> : null}
      {time ? <text var={time} kind="note" x={16} bottom={66} width={width - 32} align="center" /> : null}
      <button var={go} look="gold" label={label} size={[width - 80, 44]} center="x" bottom={16} />
      {close ? <button var={close} look="close" size={[32, 32]} right={6} y={8} /> : null}
      <Extras name={extra} center="x" bottom={64} />
      {children}
    </view>
  );
};

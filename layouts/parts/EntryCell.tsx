import { Dot } from './Dot';
import { Extras } from './Extras';
import { membersOf, rootOf, type Role, type Whole } from './roles';

interface EntryRoles {
  bg?: Role;
  head?: Role;
  name?: Role;
  desc?: Role;
  /** Clips that light up one by one. */
  stars?: Role;
  select?: Role;
  dot?: Role;
  /** Mark of the entry in use. */
  using?: Role;
  lock?: Role;
  button?: Role;
}

/** One choice of a list: head picture, name, stars. */
export const EntryCell = ({
  size = [222, 94],
  bg,
  head,
  name,
  desc,
  stars,
  select = '__imgSelect',
  dot,
  using,
  lock,
  button,
  extra,
  children,
  ...rest
}: EntryRoles & Whole) => {
  const [width, height] = size;
  const side = Math.min(72, height - 16);
  const x = head ? side + 22 : 20;
  const room = width - x - 12;
  const lines = [name, desc, stars].filter(Boolean).length;
  const top = Math.round((height - lines * 26) / 2);
  return (
    <cell size={size} {...rootOf(rest)}>
      <image var={bg} skin="row" size={size} />
      {select ? <image var={select} name="selectBox" skin="rowChosen" size={size} mark /> : null}
      {button ? <button var={button} look="plain" size={size} /> : null}
      {head ? <image var={head} skin="slot" x={12} center="y" size={[side, side]} /> : null}
      {name ? <text var={name} kind="value" x={x} y={top} width={room} /> : null}
      {desc ? <text var={desc} kind="note" x={x} y={top + 26} width={room} /> : null}
      {stars ? (
        <row gap={0} x={x} y={top + (desc ? 52 : 26)}>
          {membersOf(stars).map((star) => (
            <clip var={star} scaleX={0.72} scaleY={0.72} size={[20, 20]} />
          ))}
        </row>
      ) : null}
      {using ? <image var={using} skin="common/img_ggqp_syz.png" words="Đang dùng" size={[72, 24]} right={6} bottom={6} mark /> : null}
      {lock ? <image var={lock} skin="lockedSlot" x={12} center="y" size={[side, side]} mark /> : null}
      {dot ? <Dot name={dot} right={-4} y={-6} /> : null}
      <Extras name={extra} right={8} y={8} />
      {children}
    </cell>
  );
};

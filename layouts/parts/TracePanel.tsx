import { Extras } from './Extras';
import { rootOf, type Role, type Whole } from './roles';

interface TraceRoles {
  title?: string;
  titleText?: Role;
  /** Lines of text below the title. */
  lines?: Role;
  list?: Role;
  cell?: readonly [number, number];
  shows?: string;
  items?: boolean;
  count?: Role;
  add?: Role;
  addDot?: Role;
  exit?: Role;
  /** Folds it to its title, and back; `ground` is what lies behind it. */
  fold?: Role;
  ground?: Role;
}

/** Panel at the side of an event map: what is going on, and the way out. Its gaps let clicks through to the world. */
export const TracePanel = ({
  size = [290, 320],
  title,
  titleText,
  lines,
  list,
  cell = [270, 40],
  shows,
  items,
  count,
  add,
  addDot,
  exit,
  fold,
  ground,
  extra,
  children,
  ...rest
}: TraceRoles & Whole) => {
  const [width, height] = size;
  const texts = (lines ?? '').trim().split(/\s+/).filter(Boolean);
  const top = 50 + texts.length * 26 + (count ? 30 : 0);
  const foot = exit ? 72 : 12;
  return (
    <view size={size} mouseThrough {...rootOf(rest)}>
      <image var={ground} skin="plate" size={size} />
      <image skin="caption" x={8} y={8} size={[width - 16, 34]} />
      <text var={titleText} text={title} kind="heading" x={38} y={13} width={width - 90} />
      {texts.map((name, i) => <text var={name} x={16} y={50 + i * 26} width={width - 32} stroke={1} />)}
      {count ? <text var={count} kind="value" x={16} y={50 + texts.length * 26} width={width - 80} stroke={1} /> : null}
      {add ? <button var={add} look="gold" label="+" dot={addDot} pale={addDot !== undefined} size={[36, 30]} right={16} y={46 + texts.length * 26} /> : null}
      {list ? (
        <list
          var={list}
          x={10}
          y={top}
          size={[width - 20, height - top - foot]}
          cell={cell}
          shows={shows}
          items={items}
          columns={items ? undefined : 1}
          gap={6}
          scroll="hidden"
        />
      ) : null}
      {exit ? <button var={exit} label="Rời khỏi" size={[140, 52]} center="x" bottom={12} /> : null}
      {fold ? <button var={fold} look="arrow" size={[44, 44]} x={width - 28} y={25} pivotX={22} pivotY={22} rotation={-90} /> : null}
      <Extras name={extra} x={12} bottom={foot} />
      {children}
    </view>
  );
};

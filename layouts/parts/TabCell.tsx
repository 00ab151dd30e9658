import { Dot } from './Dot';
import { Extras } from './Extras';
import { rootOf, type Role, type Whole } from './roles';

interface TabRoles {
  button?: Role;
  select?: Role;
  dot?: Role;
  lock?: Role;
  name?: Role;
  label?: string;
  look?: 'tab' | 'sideTab' | 'upTab';
  /** A picture of its own instead of the usual look. */
  skin?: string;
}

/** One tab of a list, which shows the chosen one by its mark and by its button's look. */
export const TabCell = ({ size = [132, 50], button = '__btn', select = '__imgSelect', dot, lock, name, label, look, skin, extra, children, ...rest }: TabRoles & Whole) => {
  const [width, height] = size;
  const upright = height > width;
  return (
    <cell size={size} {...rootOf(rest)}>
      <image var={select} name="selectBox" size={size} visible={false} />
      <button var={button} name="selectButton" keeps look={skin ? undefined : (look ?? (upright ? 'upTab' : width >= 180 ? 'sideTab' : 'tab'))} skin={skin} size={size} label={label} labelSize={Math.min(18, Math.round(height * 0.4))} />
      {name ? <text var={name} kind="heading" x={upright ? width / 2 - 10 : 16} y={upright ? 18 : Math.round((height - 24) / 2)} width={upright ? 20 : width - 32} align="center" wordWrap={upright} mouseEnabled={false} /> : null}
      {lock ? <image var={lock} skin="lock" size={[24, 24]} x={width - 34} center="y" visible={false} /> : null}
      {dot ? <Dot name={dot} x={width - 20} y={-4} /> : null}
      <Extras name={extra} x={6} y={6} />
      {children}
    </cell>
  );
};

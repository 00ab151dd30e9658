/*
 * Builds the panel of a lucky draw from the roles its screen names. The width is split into a
 * field for prizes and buttons and, when `lucky` is given, a column for the winners; without it
 * the field takes nearly all the width. The button for a single draw and the `__glint` image are
 * there in each panel, the other controls only when their role is given.
 */
import { Countdown } from './Countdown';
import { Extras } from './Extras';
import { Items } from './Items';
import { membersOf, rootOf, type Role, type Whole } from './roles';
import { SceneIn, type Scenic } from './Scene';
import { Winners } from './Winners';

interface DrawRoles extends Scenic {
  once?: Role;
  ten?: Role;
  onceLabel?: string;
  tenLabel?: string;
  dot?: Role;
  tenDot?: Role;
  /** Cost cells beside the buttons. */
  costs?: Role;
  skip?: Role;
  /**
   * Either one member for the whole row of cells or one for each cell; the number of columns
   * depends on which. Ten members make 5 columns in two rows, a single member gets 7. In both
   * cases no more than fit at 76 px each, which is 8 in a field of 696.
   */
  prizes?: Role;
  /** Winners of the server and the player's own. */
  lucky?: Role;
  /** Says that there are none yet. */
  noWinner?: Role;
  luckyCell?: readonly [number, number];
  luckyShows?: string;
  /**
   * Handed on to `Winners` together with `noWinner`, so both have an effect only beside `lucky`.
   */
  mine?: Role;
  bag?: Role;
  bagDot?: Role;
  odds?: Role;
  time?: Role;
  desc?: Role;
  /** It shows an activity. */
  content?: boolean;
}

/** A lucky draw: prizes in the middle, winners at the right, the two buttons at the foot. The screen says which of them is gold: `showDraws`. */
export const DrawPanel = ({
  size = [996, 579],
  once = '__btn',
  ten,
  onceLabel = 'Rút 1 lần',
  tenLabel = 'Rút 10 lần',
  dot,
  tenDot,
  costs,
  skip,
  prizes,
  lucky,
  noWinner,
  luckyCell = [240, 40],
  luckyShows,
  mine,
  bag,
  bagDot,
  odds,
  time,
  desc,
  content,
  scene,
  extra,
  children,
  ...rest
}: DrawRoles & Whole) => {
  const [width, height] = size;
  // The winners' cell with 44 px around it. Usually 240 + 44 = 284, which leaves a field of 696;
  // without winners the field is 972.
  const side = lucky ? luckyCell[0] + 44 : 8;
  const field = width - side - 16;
  // By position: the first cost stands above the single draw, the second above the ten draws and
  // only when `ten` is given.
  const price = membersOf(costs);
  // The root element depends on where the panel is used; what is inside stays the same.
  const Root = content ? 'content' : 'view';
  return (
    <Root size={size} {...rootOf(rest)}>
      <image skin="panel" x={8} y={8} size={[field, height - 16]} />
      {scene ? (
        <SceneIn name={scene} feet={[8 + field / 2, 340]} room={[11, 11, field - 6, height - 22]} />
      ) : (
        <image skin="drum" x={8 + field / 2 - 200} y={40} size={[400, 400]} alpha={0.12} />
      )}
      {time ? <Countdown name={time} x={24} y={20} /> : null}
      {desc ? <text var={desc} kind="dim" x={24} y={66} width={field - 40} wordWrap /> : null}
      {prizes ? (
        <Items
          name={prizes}
          columns={Math.min(membersOf(prizes).length > 1 ? Math.ceil(membersOf(prizes).length / 2) : 7, Math.floor((field - 60) / 76))}
          rows={3}
          gap={12}
          x={8 + 30}
          y={130}
        />
      ) : null}
      {lucky ? (
        <Winners list={lucky} mine={mine} none={noWinner} cell={luckyCell} shows={luckyShows} x={field + 16} y={8} size={[side - 8, height - 16]} />
      ) : null}
      {skip ? <check var={skip} label="Bỏ qua hiệu ứng" x={30} bottom={130} /> : null}
      <row gap={36} x={8} width={field} justify="center" bottom={28}>
        <column gap={4} align="center">
          {price[0] ? <cost var={price[0]} /> : null}
          <button var={once} look="gold" label={onceLabel} dot={dot} size={[160, 50]} />
        </column>
        {ten ? (
          <column gap={4} align="center">
            {price[1] ? <cost var={price[1]} /> : null}
            <button var={ten} look="gold" label={tenLabel} dot={tenDot} size={[160, 50]} />
          </column>
        ) : null}
      </row>
      <row gap={10} x={field - 240} width={240} justify="end" y={18}>
        {odds ? <button var={odds} label="Tỷ lệ" size={[90, 36]} /> : null}
        {bag ? <button var={bag} label="Kho" dot={bagDot} size={[90, 36]} /> : null}
      </row>
      <Extras name={extra} x={24} bottom={96} />
      {children}
      <image var="__glint" skin="common/img_glint.png" size={[76, 76]} anchorX={0.5} anchorY={0.5} mark />
    </Root>
  );
};

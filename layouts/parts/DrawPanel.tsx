import { Caption } from './Caption';
import { Countdown } from './Countdown';
import { Extras } from './Extras';
import { Items } from './Items';
import { membersOf, rootOf, type Role, type Whole } from './roles';
import { SceneIn, type Scenic } from './Scene';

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
  prizes?: Role;
  /** Winners of the server and the player's own. */
  lucky?: Role;
  /** Says that there are none yet. */
  noWinner?: Role;
  luckyCell?: readonly [number, number];
  luckyShows?: string;
  mine?: Role;
  bag?: Role;
  bagDot?: Role;
  odds?: Role;
  time?: Role;
  desc?: Role;
  /** It shows an activity. */
  content?: boolean;
}

/** A lucky draw: prizes in the middle, winners at the right, the two buttons at the foot. */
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
  const side = lucky || mine ? luckyCell[0] + 44 : 8;
  const field = width - side - 16;
  const price = membersOf(costs);
  const Root = content ? 'content' : 'view';
  const half = mine && lucky ? (height - 24) / 2 : height - 16;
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
      {lucky ? <image skin="panel" x={field + 16} y={8} size={[side - 8, half]} /> : null}
      {lucky ? <Caption text="Người may mắn" x={field + 26} y={18} width={side - 30} /> : null}
      {lucky ? (
        <list var={lucky} x={field + 28} y={58} size={[luckyCell[0] + 8, half - 62]} cell={luckyCell} shows={luckyShows} columns={1} gap={2} scroll="hidden" />
      ) : null}
      {lucky && noWinner ? (
        <text var={noWinner} mark kind="note" text="Chưa có ai. Hãy là người đầu tiên!" x={field + 26} y={half / 2} width={side - 30} align="center" wordWrap />
      ) : null}
      {mine ? <image skin="panel" x={field + 16} y={lucky ? half + 16 : 8} size={[side - 8, half]} /> : null}
      {mine ? <Caption text="Của tôi" x={field + 26} y={(lucky ? half + 8 : 0) + 18} width={side - 30} /> : null}
      {mine ? (
        <list
          var={mine}
          x={field + 28}
          y={(lucky ? half + 8 : 0) + 58}
          size={[luckyCell[0] + 8, half - 62]}
          cell={luckyCell}
          shows={luckyShows}
          columns={1}
          gap={2}
          scroll="hidden"
        />
      ) : null}
      {skip ? <check var={skip} label="Bỏ qua hiệu ứng" x={30} bottom={130} /> : null}
      <row gap={36} x={8} width={field} justify="center" bottom={28}>
        <column gap={4} align="center">{price[0] ? <cost var={price[0]} /> : null}<button var={once} label={onceLabel} dot={dot} size={[160, 50]} /></column>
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

/*
 * Lays out a page for choosing a boss, and the card for one boss in a list. The page cuts its
 * width into a layer column, a middle and a boss column; a column whose list is not given takes no
 * width, and the middle grows by it. Names, drops, texts and buttons are placed by that middle.
 * With a `scene`, the place fills the whole page instead of the drum, and the sheets behind the
 * two lists become members that the screen can reach.
 */
import { Caption } from './Caption';
import { Extras } from './Extras';
import { Items } from './Items';
import { membersOf, rootOf, type Role, type Whole } from './roles';
import { EDGED, OVER_SCENE, Scene, type Scenic } from './Scene';

interface BossRoles extends Scenic {
  /** Layers or maps to choose from. */
  layers?: Role;
  layerCell?: readonly [number, number];
  layerShows?: string;
  bosses?: Role;
  bossCell?: readonly [number, number];
  bossShows?: string;
  drops?: Role;
  /**
   * Text to the left of the buttons; its width is cut so that it ends before them. `refresh` has
   * the same width and stands a line higher.
   */
  left?: Role;
  go?: Role;
  goLabel?: string;
  goDot?: Role;
  refresh?: Role;
  name?: Role;
  desc?: Role;
  /**
   * Captions by member name. They stand left of the go button in the order of the keys.
   */
  buttons?: Readonly<Record<string, string>>;
}

/** Choose a layer, choose a boss, see what it drops, go. The screen puts the boss's figure into the middle. */
export const BossPage = ({
  size = [996, 579],
  layers,
  layerCell = [180, 56],
  layerShows,
  bosses,
  bossCell = [230, 76],
  bossShows,
  drops,
  left,
  go = '__btnEnter',
  goLabel = 'Khiêu Chiến',
  goDot,
  refresh,
  name,
  desc,
  buttons = {},
  scene,
  extra,
  children,
  ...rest
}: BossRoles & Whole) => {
  const [width, height] = size;
  const column = layers ? layerCell[0] + 36 : 0;
  const side = bosses ? bossCell[0] + 40 : 0;
  // With both lists at their usual cells: 996 - 216 - 270 = 510.
  const middle = width - column - side;
  // Counts 72 px for each 64 px cell, so at least 8 px stay between them: 470 / 72 gives 6 cells,
  // and the 86 px left over make 5 gaps of 17. The gap is divided by `across - 1`, so the middle
  // must hold two cells, which takes 184 px.
  const across = Math.floor((middle - 40) / 72);
  // What the button row leaves for text: 180 for the go button, 144 for each further one (130 and
  // a gap of 14), 60 for the margins. A middle of 510 leaves 270, or 126 with one more button.
  const room = middle - 60 - 180 - Object.keys(buttons).length * 144;
  return (
    <view size={size} {...rootOf(rest)}>
      {scene ? <Scene name={scene} size={size} /> : null}
      {layers ? <image var={scene && '__layerSheet'} skin="panel" x={8} y={12} size={[column - 8, height - 24]} alpha={scene && OVER_SCENE} /> : null}
      {layers ? (
        <list var={layers} x={20} y={26} size={[layerCell[0] + 8, height - 52]} cell={layerCell} shows={layerShows} columns={1} gap={6} scroll="hidden" />
      ) : null}
      {scene ? null : <image skin="drum" x={column + middle / 2 - 190} y={40} size={[380, 380]} alpha={0.12} />}
      {name ? <text var={name} kind="name" x={column + 20} y={24} width={middle - 40} align="center" /> : null}
      {desc ? <text var={desc} kind="dim" x={column + 20} y={56} width={middle - 40} align="center" wordWrap {...(scene && EDGED)} /> : null}
      {bosses ? (
        <image var={scene && '__bossSheet'} skin="panel" x={width - side + 8} y={12} size={[side - 16, height - 24]} alpha={scene && OVER_SCENE} />
      ) : null}
      {bosses ? (
        <list
          var={bosses}
          x={width - side + 20}
          y={26}
          size={[bossCell[0], height - 52]}
          cell={bossCell}
          shows={bossShows}
          columns={1}
          gap={6}
          scroll="hidden"
        />
      ) : null}
      {drops ? <Caption text="Vật phẩm rơi" x={column + 20} bottom={156} width={260} /> : null}
      {drops ? (
        <Items name={drops} columns={across} gap={Math.floor((middle - 40 - across * 64) / (across - 1))} scroll="hidden" x={column + 20} bottom={84} />
      ) : null}
      {left ? <text var={left} x={column + 24} bottom={31} width={room} {...(scene && EDGED)} /> : null}
      {refresh ? <text var={refresh} kind="time" x={column + 24} bottom={56} width={room} /> : null}
      <row gap={14} right={side + 20} bottom={20}>
        {Object.entries(buttons).map(([member, label]) => <button var={member} label={label} size={[130, 48]} />)}
        <button var={go} look="gold" label={goLabel} dot={goDot} size={[180, 52]} />
      </row>
      <Extras name={extra} x={column + 20} y={90} />
      {children}
    </view>
  );
};

interface BossCardRoles {
  name?: Role;
  picture?: Role;
  conditions?: Role;
  /**
   * Lies over the right end of the card, where the go button stands too.
   */
  done?: Role;
  go?: Role;
  label?: string;
  /**
   * Belongs to the go button when there is one; otherwise it is a mark of its own in the card's
   * top right corner.
   */
  dot?: Role;
  select?: Role;
  time?: Role;
}

/** One boss of a list. */
export const BossCard = ({
  size = [230, 76],
  name,
  picture,
  conditions,
  done,
  go,
  label = 'Đi',
  dot,
  select = '__imgSelect',
  time,
  extra,
  children,
  ...rest
}: BossCardRoles & Whole) => {
  const [width, height] = size;
  const side = Math.min(64, height - 12);
  const x = picture ? side + 18 : 16;
  const room = width - x - (go ? 80 : 10);
  // Name first, then conditions, then time, whatever the order of the props. The name's line gets
  // its stronger look by comparison with the whole `name` role, so that role should be a single
  // member.
  const lines = [...membersOf(name), ...membersOf(conditions), ...membersOf(time)];
  // Lines move closer together when they are many: at height 76 three lines get 64 / 3, so 21 px
  // each, and start at 7; a single one keeps 24 and starts at 26. The 1 keeps a card without lines
  // from dividing by zero.
  const step = Math.min(24, Math.floor((height - 12) / Math.max(1, lines.length)));
  const top = Math.round((height - step * lines.length) / 2);
  return (
    <cell size={size} {...rootOf(rest)}>
      <image skin="row" size={size} />
      {select ? <image var={select} name="selectBox" skin="rowChosen" size={size} mark /> : null}
      {picture ? <image var={picture} skin="gui/monsterhead/1.png" x={8} center="y" size={[side, side]} /> : null}
      {lines.map((member, i) => <text var={member} kind={member === name ? 'value' : 'note'} x={x} y={top + i * step} width={room} />)}
      {go ? (
        <button var={go} look="gold" label={label} dot={dot} right={8} center="y" size={[66, 36]} />
      ) : dot ? (
        <image var={dot} skin="dot" right={0} y={-4} mark />
      ) : null}
      {done ? <image var={done} skin="done" right={4} center="y" size={[110, 41]} mark /> : null}
      <Extras name={extra} right={8} y={4} />
      {children}
    </cell>
  );
};

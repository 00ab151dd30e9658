import type { Markup } from '../../tools/layouts/elements';
import { Attrs } from './Attrs';
import { Extras } from './Extras';
import { membersOf, rootOf, type Role, type Whole } from './roles';
import { EDGED, OVER_SCENE, SceneIn, type Scenic } from './Scene';

interface EquipRoles extends Scenic {
  /** Worn pieces: 4 to 20 cells. */
  slots?: Role;
  /** Two columns beside the figure, or an oval round it. */
  ring?: 'columns' | 'oval';
  /** Special pieces below the figure, and skills. */
  special?: Role;
  skills?: Role;
  power?: Role;
  attrs?: Role;
  /** Groups that hold the power and the attributes with their names: pages hide them while there is nothing to count. */
  powerBox?: Role;
  attrsBox?: Role;
  attrNames?: readonly string[];
  tabs?: Role;
  tabCell?: readonly [number, number];
  tabShows?: string;
  /** Captions by member, the last one gold. */
  buttons?: Readonly<Record<string, string>>;
  dots?: Readonly<Record<string, Role>>;
  /** Where its figure has its feet, before a `scene`. */
  feet?: number;
  /** What lies behind the pieces. */
  behind?: Markup;
  /** The sheet behind the attributes. Its screen makes it as high as what stands there, so that more of the `scene` shows. */
  sheet?: Role;
}

const CELL = 64;

/** Two columns stand beside a figure; four where two would not give each cell its room. */
export const columnsFor = (count: number, height: number, pitch = CELL + 4): 2 | 4 =>
  count > 14 || (height - CELL) / Math.max(1, Math.ceil(count / 2) - 1) < pitch ? 4 : 2;

/** Places of the slots round a figure whose middle is at (x, y). */
export function slotPlaces(count: number, ring: 'columns' | 'oval', x: number, y: number, width: number, height: number, pitch = CELL + 4): [number, number][] {
  if (ring === 'oval') {
    return Array.from({ length: count }, (_, i) => {
      // From the top left downwards, then up on the right; the top and bottom stay free for the figure.
      const half = Math.ceil(count / 2);
      const right = i >= half;
      const step = right ? i - half : i;
      const share = ((step + 0.5) / (right ? count - half : half)) * Math.PI * 0.86 + Math.PI * 0.07;
      const across = Math.sin(share) * (width / 2 - CELL / 2);
      return [x + (right ? across : -across) - CELL / 2, y - Math.cos(share) * (height / 2 - CELL / 2) - CELL / 2];
    });
  }
  const columns = columnsFor(count, height, pitch);
  const rows = Math.ceil(count / columns);
  const step = Math.min(92, (height - CELL) / Math.max(1, rows - 1));
  return Array.from({ length: count }, (_, i) => {
    const column = Math.floor(i / rows);
    const left = x - width / 2;
    const xs = columns === 2 ? [left, left + width - CELL] : [left, left + CELL + 12, left + width - 2 * CELL - 12, left + width - CELL];
    return [xs[column], y - height / 2 + (i % rows) * step];
  });
}

/** Figure in the middle, worn pieces round it, attributes at the right, buttons at the foot, tabs on the left edge. */
export const EquipPage = ({
  size = [996, 579],
  slots = '__item1..8',
  ring = 'columns',
  special,
  skills,
  power,
  attrs,
  powerBox,
  attrsBox,
  attrNames,
  tabs,
  tabCell = [44, 140],
  tabShows,
  buttons = {},
  dots = {},
  scene,
  feet = 428,
  behind,
  sheet,
  extra,
  children,
  ...rest
}: EquipRoles & Whole) => {
  const [width, height] = size;
  const left = tabs ? tabCell[0] + 16 : 8;
  const field = attrs ? Math.round((width - left) * 0.6) : width - left - 8;
  // The place lies behind the attributes, too.
  const place = scene ? width - left - 8 : field;
  const pieces = membersOf(slots);
  const foot = special || skills ? 168 : 92;
  const places = slotPlaces(pieces.length, ring, left + field / 2, 64 + (height - foot - 64) / 2, field - 60, height - foot - 72);
  const captions = Object.entries(buttons);
  // As on the player's own page the ways on stand below the attributes, where there are any.
  const beside = attrs !== undefined;
  const row: Markup = captions.map(([name, label], i) => (
    <button
      var={name}
      label={label}
      dot={dots[name]}
      look={i === captions.length - 1 ? 'gold' : 'quiet'}
      size={[beside ? (captions.length > 2 ? 116 : 176) : 144, 48]}
      labelSize={beside && captions.length > 2 ? 16 : undefined}
    />
  ));
  const strength: Markup = power
    ? [
        <text kind="heading" text="Lực chiến" x={left + field / 2 - 226} y={29} {...EDGED} />,
        <digits var={power} value="" x={left + field / 2 - 126} y={16} size={[300, 50]} />,
      ]
    : null;
  const values: Markup = attrs ? <Attrs values={attrs} names={attrNames} x={left + field + 24} y={28} width={width - left - field - 46} /> : null;
  return (
    <view size={size} {...rootOf(rest)}>
      <image skin="panel" x={left} y={8} size={[place, height - 16]} />
      {scene ? (
        <SceneIn name={scene} feet={[left + field / 2, feet]} room={[left + 3, 11, place - 6, height - 22]} />
      ) : (
        <image skin="drum" x={left + field / 2 - 200} y={60} size={[400, 400]} alpha={0.12} />
      )}
      {tabs ? <list var={tabs} x={6} y={20} size={[tabCell[0], height - 40]} cell={tabCell} shows={tabShows} columns={1} gap={4} scroll="hidden" /> : null}
      {powerBox ? <group var={powerBox} size={size}>{strength}</group> : strength}
      {behind}
      {pieces.map((name, i) => <item var={name} x={Math.round(places[i][0])} y={Math.round(places[i][1])} />)}
      {special ? <row gap={12} x={left + 30} y={height - 160}><item var={special} /></row> : null}
      {skills ? <row gap={12} x={left + field - 18 - membersOf(skills).length * 76} y={height - 160}><skill var={skills} /></row> : null}
      {attrs ? (
        <image
          var={sheet} skin="panel" x={left + field + (scene ? 2 : 10)} y={scene ? 18 : 8} alpha={scene && OVER_SCENE}
          size={[width - left - field - 18, height - 16 - (captions.length ? 76 : 0)]}
        />
      ) : null}
      {attrsBox ? <group var={attrsBox} size={size}>{values}</group> : values}
      <row gap={captions.length > 2 ? 8 : 14} {...(beside ? { right: 16, bottom: 18 } : { x: left, width: field, justify: 'center' as const, bottom: 26 })}>
        {row}
      </row>
      <Extras name={extra} x={left + 24} bottom={30} />
      {children}
    </view>
  );
};

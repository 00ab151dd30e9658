/*
 * Lays out a page in three columns: choices at the left, the figure in the middle, values and
 * costs at the right. The widths follow from the page size and the cell width, so a wider cell
 * narrows the middle. A scene replaces the drum behind the figure and changes the alpha of the
 * side panels.
 */
import { Attrs } from './Attrs';
import { Extras } from './Extras';
import { membersOf, rootOf, type Role, type Whole } from './roles';
import { EDGED, OVER_SCENE, Scene, type Scenic } from './Scene';

interface GrowthRoles extends Scenic {
  /** List, or tree, of looks at the left. */
  choices?: Role;
  /**
   * A tree takes its width from `cell` too, but uses neither the cell's height nor `shows`.
   */
  tree?: boolean;
  cell?: readonly [number, number];
  shows?: string;
  name?: Role;
  stars?: Role;
  power?: Role;
  /**
   * Their number also places `desc`: three members put it at y 34 + 3 * 34 = 136. Gains, arrows
   * and `attrNames` are drawn only along with these.
   */
  values?: Role;
  gains?: Role;
  arrows?: Role;
  attrNames?: readonly string[];
  /**
   * Names containing "imgitem" or "imgrender", in either case, become cost elements, others item
   * cells.
   */
  costs?: Role;
  skills?: Role;
  /**
   * Order counts: the last one is gold. Two take 2 * 146 + 6 = 298 of the right column's 320; from
   * three on the row moves below the figure.
   */
  buttons?: Readonly<Record<string, string>>;
  /**
   * Keyed by the same member names as `buttons`; a key without its button draws nothing.
   */
  dots?: Readonly<Record<string, Role>>;
  desc?: Role;
}

/** Choose a look, see its figure, raise it. */
export const GrowthPage = ({
  size = [996, 579],
  choices = '__list',
  tree,
  cell = [222, 94],
  shows,
  name,
  stars,
  power,
  values,
  gains,
  arrows,
  attrNames,
  costs,
  skills,
  buttons = {},
  dots = {},
  desc,
  scene,
  extra,
  children,
  ...rest
}: GrowthRoles & Whole) => {
  const [width, height] = size;
  const left = cell[0] + 44;
  const right = 320;
  // The 24 is three gaps of 8: before the middle, after it and at the right edge. By default 996 -
  // 266 - 320 - 24 = 386, and the right column runs from 668 to 988.
  const middle = width - left - right - 24;
  const captions = Object.entries(buttons);
  const x = left + middle + 16;
  return (
    <view size={size} {...rootOf(rest)}>
      {scene ? <Scene name={scene} size={size} /> : null}
      <image var={scene && tree ? '__treeSheet' : undefined} skin="panel" x={8} y={8} size={[left - 8, height - 16]} alpha={scene && OVER_SCENE} />
      {tree ? (
        <tree var={choices} x={20} y={20} size={[cell[0] + 12, height - 40]} />
      ) : (
        <list var={choices} x={20} y={22} size={[cell[0] + 16, height - 44]} cell={cell} shows={shows} columns={1} gap={6} scroll />
      )}
      {scene ? null : <image skin="drum" x={left + 8 + middle / 2 - 180} y={60} size={[360, 360]} alpha={0.12} />}
      {name ? <text var={name} kind="name" x={left + 8} y={12} width={middle} align="center" /> : null}
      {power ? <text var="__powerWords" kind="dim" text="Lực chiến" fontSize={14} x={left + 8} y={38} width={middle} align="center" {...EDGED} /> : null}
      {power ? <digits var={power} value="" x={left + 8 + middle / 2 - 110} y={53} size={[220, 46]} /> : null}
      {stars ? <row gap={2} x={left + 8} width={middle} justify="center" bottom={96}><clip var={stars} /></row> : null}
      <image skin="panel" x={x} y={8} size={[right, height - 16]} alpha={scene && OVER_SCENE} />
      {values ? <Attrs values={values} gains={gains} arrows={arrows} names={attrNames} x={x + 14} y={22} width={right - 28} /> : null}
      {desc ? <text var={desc} kind="dim" x={x + 20} y={34 + membersOf(values).length * 34} width={right - 40} wordWrap /> : null}
      {skills ? <row gap={10} x={x + 20} y={300}><skill var={skills} /></row> : null}
      {costs ? (
        <row gap={14} x={x} width={right} justify="center" bottom={100}>
          {membersOf(costs).map((need) => (/imgitem|imgrender/i.test(need) ? <cost var={need} /> : <item var={need} />))}
        </row>
      ) : null}
      <row
        gap={6}
        {...(captions.length > 2 ? { x: left + 8, width: middle, justify: 'center' as const } : { x, width: right, justify: 'center' as const })}
        bottom={26}
      >
        {captions.map(([member, label], i) => (
          <button
            var={member}
            label={label}
            dot={dots[member]}
            look={i === captions.length - 1 ? 'gold' : 'quiet'}
            size={[captions.length > 1 ? 146 : 180, 50]}
          />
        ))}
      </row>
      <Extras name={extra} x={left + 20} bottom={30} />
      {children}
    </view>
  );
};

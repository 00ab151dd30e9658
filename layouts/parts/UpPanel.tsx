/*
 * Lays out a page for raising a piece: what to choose from at the left, and a sheet at the right
 * with chosen piece, result, attributes, costs and button. All places derive from `size` and the
 * fixed width of the sheet. The left holds pieces placed by `slotPlaces`, or a list. With a scene
 * the ground behind spans the whole page and the sheet is laid over it with its own alpha.
 * `RaisePage` builds on this, passing its member names and further children.
 */
import type { Markup } from '../../tools/layouts/elements';
import { Attrs } from './Attrs';
import { Caption } from './Caption';
import { Extras } from './Extras';
import { columnsFor, slotPlaces } from './EquipPage';
import { membersOf, rootOf, type Role, type Whole } from './roles';
import { EDGED, OVER_SCENE, SceneIn, type Scenic } from './Scene';

interface UpRoles extends Scenic {
  /** Pieces to choose from, as on the page it came from. */
  slots?: Role;
  /** Below each of them. */
  texts?: Role;
  ring?: 'columns' | 'oval';
  /**
   * Starts around the first piece, 6 outside it on each side. Without pieces it falls back to (40,
   * 40) less 6, so that it still has a place.
   */
  select?: Role;
  list?: Role;
  cell?: readonly [number, number];
  shows?: string;
  chosen?: Role;
  /**
   * Its presence also brings the arrow and sets a gap of 90 between the two cells, which together
   * take 76 + 90 + 76 = 242.
   */
  result?: Role;
  /** Item cells, or cost lines when the names say so ("__imgItem1"). */
  costs?: Role;
  costTexts?: Role;
  run?: Role;
  runLabel?: string;
  /**
   * Besides placing the dot, any defined value makes the button `pale`.
   */
  dot?: Role;
  back?: Role;
  /** One of the three shows: what leads to the next, "highest reached", "nothing worn". */
  info?: Role;
  top?: Role;
  none?: Role;
  values?: Role;
  /**
   * Reaches the page only through `values`, as do `arrows`, `attrNames` and `lines`.
   */
  gains?: Role;
  arrows?: Role;
  attrNames?: readonly string[];
  /** Groups of the lines of attributes. */
  lines?: Role;
  stars?: Role;
  power?: Role;
  /**
   * Takes the top of the sheet and pushes what follows down: the cells from 28 to 56, the arrow
   * from 44 to 72, the stars from 112 to 138. The attributes stay at 172.
   */
  name?: Role;
  rate?: Role;
}

/** Lines of costs stand alone in their part of the sheet, and larger than elsewhere. */
const COST = 1.4;

/** Raising a piece: pieces left, and at the right from the top: chosen and result, attributes, costs, button. */
export const UpPanel = ({
  size = [996, 579],
  slots,
  texts,
  ring = 'columns',
  select,
  list,
  cell = [222, 94],
  shows,
  chosen = '__item',
  result,
  costs,
  costTexts,
  run = '__btnRun',
  runLabel = 'Nâng Cấp',
  dot,
  back,
  info,
  top,
  none,
  values,
  gains,
  arrows,
  attrNames,
  lines,
  stars,
  power,
  name,
  rate,
  scene,
  extra,
  children,
  ...rest
}: UpRoles & Whole) => {
  const [width, height] = size;
  const right = 440;
  // The 26 are margins of 8 at both edges and a gap of 10 between the panels: in a page of 996 the
  // left one covers 8 to 538 and the sheet 548 to 988.
  const left = width - right - 26;
  const x = width - right - 8;
  const pieces = membersOf(slots);
  // Pieces with a text below need more distance, since the text starts 68 below the top of its
  // piece.
  const pitch = texts ? 88 : undefined;
  // One place for each piece, around the middle of the left panel. Texts read the same array by
  // index, so there must not be more `texts` than `slots`.
  const places = slotPlaces(pieces.length, ring, 8 + left / 2, height / 2 - 8, left - 60, height - 130, pitch);
  // Width of the texts below the pieces, narrower when more than two columns stand side by side.
  // It has to ask with the same height and pitch as `slotPlaces` above. Texts are centred on a
  // piece 64 wide, so one of 124 starts 30 to its left and one of 74 starts 5.
  const wide = columnsFor(pieces.length, height - 130, pitch) > 2 ? 74 : 124;
  const text = membersOf(costTexts);
  const needed = membersOf(costs);
  // A single matching name, in upper or lower case, turns the whole row into cost lines, so the
  // two kinds cannot be mixed. "__imgItem1" matches; "__icon1" does not and becomes an item cell.
  const isLine = needed.some((need) => /imgitem|imgrender/i.test(need));
  // Arrow and caption are built once and then placed either directly on the page or inside the
  // `info` group, so that hiding that group hides both with it. The caption sits lower above cost
  // lines, which are less high than item cells.
  const next: Markup = [
    result ? <clip skin="arrow" x={x + right / 2 - 22} y={name ? 72 : 44} /> : null,
    needed.length ? <Caption text="Cần" x={x + 20} bottom={isLine ? 150 : 178} width={240} /> : null,
  ];
  return (
    <view size={size} {...rootOf(rest)}>
      <image skin="panel" x={8} y={8} size={[scene ? width - 16 : left, height - 16]} />
      {pieces.length && !scene ? <image skin="drum" x={8 + left / 2 - 180} y={height / 2 - 190} size={[360, 360]} alpha={0.12} /> : null}
      {scene ? <SceneIn name={scene} feet={[8 + left / 2, 428]} room={[11, 11, width - 22, height - 22]} /> : null}
      <image skin="panel" x={x} y={8} size={[right, height - 16]} alpha={scene && OVER_SCENE} />
      {pieces.map((piece, i) => <item var={piece} x={Math.round(places[i][0])} y={Math.round(places[i][1])} />)}
      {membersOf(texts).map((member, i) => (
        <text
          var={member}
          kind="note"
          x={Math.round(places[i][0] + (64 - wide) / 2)}
          y={Math.round(places[i][1]) + 68}
          width={wide}
          align="center"
          {...EDGED}
        />
      ))}
      {select ? (
        <image var={select} skin="chosenSlot" x={Math.round(places[0]?.[0] ?? 40) - 6} y={Math.round(places[0]?.[1] ?? 40) - 6} size={[76, 76]} />
      ) : null}
      {list ? <list var={list} x={22} y={24} size={[left - 28, height - 48]} cell={cell} shows={shows} gap={8} scroll /> : null}
      {power ? <digits var={power} value="" x={8 + left / 2 - 110} y={18} size={[220, 50]} /> : null}
      {info ? <group var={info} size={size}>{next}</group> : next}
      {name ? <text var={name} kind="name" x={x + 20} y={22} width={right - 40} align="center" /> : null}
      <row gap={result ? 90 : 0} x={x} width={right} justify="center" y={name ? 56 : 28}>
        <item var={chosen} size={[76, 76]} />
        {result ? <item var={result} size={[76, 76]} /> : null}
      </row>
      {stars ? <row gap={2} x={x} width={right} justify="center" y={name ? 138 : 112}><clip var={stars} /></row> : null}
      {values ? <Attrs values={values} gains={gains} arrows={arrows} names={attrNames} lines={lines} x={x + 20} y={172} width={right - 40} /> : null}
      <row gap={text.length ? 96 : isLine ? 44 : 16} x={x} width={right} justify="center" bottom={104}>
        {needed.map((need) => (isLine ? <cost var={need} size={[94, 24]} scaleX={COST} scaleY={COST} /> : <item var={need} />))}
      </row>
      {text.length ? (
        <row gap={10} x={x} width={right} justify="center" bottom={84}>
          {text.map((member) => (
            <text var={member} kind="note" width={150} align="center" />
          ))}
        </row>
      ) : null}
      {rate ? <text var={rate} kind="note" x={x + 20} bottom={76} width={right - 40} align="center" /> : null}
      <button var={run} look="gold" label={runLabel} dot={dot} pale={dot !== undefined} size={[200, 54]} x={x + right / 2 - 100} bottom={22} />
      {back ? <button var={back} label="Quay lại" size={[120, 44]} x={22} bottom={20} /> : null}
      {top ? (
        <image var={top} skin="common/img_tip_top.png" words="Đã đạt cấp cao nhất" x={x + right / 2 - 130} y={height / 2 + 60} size={[260, 48]} mark />
      ) : null}
      {none ? (
        <image var={none} skin="common/img_tip_none.png" words="Chưa trang bị" x={x + right / 2 - 90} y={height / 2 + 64} size={[180, 32]} alpha={0.7} mark />
      ) : null}
      <Extras name={extra} x={160} bottom={24} />
      {children}
    </view>
  );
};

import { Amount } from './Amount';
import { rootOf, type Whole } from './roles';
import { EDGED, SceneIn, type Scenic } from './Scene';

/** The middle of what is made. */
const MIDDLE = 635;
const MADE = 104;
const NEEDED = 68;
/** Places of what it takes, by their distance from what is made: two on either side, the inner ones first. */
const needs = [-136, 136, -236, 236].map((away, i) => ({ n: i + 1, x: MIDDLE + away - NEEDED / 2 }));

/**
 * What can be made in a place: recipes in a tree, and beside it what the chosen one makes and takes. Its members are those that
 * `recipePage` (`#game/ui/recipes/recipePage`) fills; `children` stand beside them.
 * `none` tells why there may be no recipe; `top` is where the row of what is made and taken begins.
 */
export const RecipePage = ({
  children,
  none = 'Chưa có công thức nào',
  scene = 'darkForge',
  top = 150,
  ...rest
}: Whole & Scenic & { none?: string; top?: number }) => (
  <view size={[996, 579]} {...rootOf(rest)}>
    <image skin="panel" x={8} y={8} size={[258, 563]} />
    <tree var="__tree" x={20} y={20} size={[234, 539]} />
    <image skin="panel" x={274} y={8} size={[714, 563]} />
    <SceneIn name={scene} feet={[MIDDLE, top + 150]} room={[277, 11, 708, 557]} alpha={0.45} />
    <list var="__kinds" x={290} y={20} size={[690, 98]} cell={[110, 98]} shows="common.RecipeKindRender" columns={6} rows={1} gap={4} scroll="hidden" />
    <image skin="drum" x={MIDDLE - 130} y={top + MADE / 2 - 130} size={[260, 260]} alpha={0.3} />
    <image skin="plateCenter" x={MIDDLE - 320} y={top + 110} size={[640, 88]} />
    <item var="__icon" x={MIDDLE - MADE / 2} y={top} size={[MADE, MADE]} />
    <text var="__name" kind="name" x={MIDDLE - 200} y={top + 118} width={400} align="center" {...EDGED} />
    <text var="__lbldesc" kind="dim" x={MIDDLE - 300} y={top + 148} size={[600, 44]} align="center" wordWrap {...EDGED} />
    {needs.map(({ n, x }) => [
      <image var={`__suo${n}`} skin="lockedSlot" x={x} y={top + 18} size={[NEEDED, NEEDED]} alpha={0.25} mark />,
      <item var={`__icon${n}`} x={x} y={top + 18} size={[NEEDED, NEEDED]} />,
      <text var={`__need${n}`} kind="value" x={x - 16} y={top + 90} width={NEEDED + 32} align="center" {...EDGED} />,
    ])}
    <group var="__amount" x={MIDDLE - 163} y={410} size={[326, 40]}><Amount /></group>
    <button var="__btnSyn" label="Hợp thành" look="gold" dot="__warning" size={[200, 54]} x={MIDDLE - 100} y={496} />
    <text var="__none" kind="dim" text={none} x={274} y={270} width={714} align="center" mark {...EDGED} />
    {children}
  </view>
);

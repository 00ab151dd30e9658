import { rootOf, type Whole } from './roles';
import { EDGED, SceneIn, type Scenic } from './Scene';

/** The middle of what is made, and the places of what it takes. */
const MIDDLE = 635;
const needs = [1, 2, 3, 4].map((n) => ({ n, x: MIDDLE - 252 + 126 * n - 95 }));

/**
 * What can be made in a place: recipes in a tree, and beside it what the chosen one makes and takes. Its members are those that
 * `recipePage` (`#game/ui/recipes/recipePage`) fills; `children` stand beside them.
 * `none` tells why there may be no recipe.
 */
export const RecipePage = ({ children, none = 'Chưa có công thức nào', scene = 'darkForge', ...rest }: Whole & Scenic & { none?: string }) => (
  <view size={[996, 579]} {...rootOf(rest)}>
    <image skin="panel" x={8} y={8} size={[258, 563]} />
    <tree var="__tree" x={20} y={20} size={[234, 539]} />
    <image skin="panel" x={274} y={8} size={[714, 563]} />
    <SceneIn name={scene} feet={[MIDDLE, 300]} room={[277, 11, 708, 557]} alpha={0.45} />
    <list var="__kinds" x={290} y={20} size={[690, 98]} cell={[110, 98]} shows="common.RecipeKindRender" columns={6} rows={1} gap={4} scroll="hidden" />
    <item var="__icon" x={MIDDLE - 44} y={136} size={[88, 88]} />
    <text var="__name" kind="name" x={MIDDLE - 200} y={234} width={400} align="center" {...EDGED} />
    <text var="__lbldesc" kind="dim" x={MIDDLE - 300} y={262} size={[600, 44]} align="center" wordWrap {...EDGED} />
    {needs.map(({ n, x }) => [
      <image var={`__suo${n}`} skin="lockedSlot" x={x} y={318} size={[64, 64]} alpha={0.5} mark />,
      <item var={`__icon${n}`} x={x} y={318} />,
      <text var={`__need${n}`} kind="value" x={x - 28} y={386} width={120} align="center" {...EDGED} />,
    ])}
    <group var="__amount" x={MIDDLE - 160} y={430} size={[320, 40]}>
      <row gap={10}>
        <button var="__btnLess" label="-" size={[44, 40]} />
        <input var="__txtNumber" align="center" size={[110, 40]} restrict="0-9" text="1" />
        <button var="__btnAdd" label="+" size={[44, 40]} />
        <button var="__btnMax" label="Tối đa" size={[88, 40]} />
      </row>
    </group>
    <button var="__btnSyn" label="Hợp thành" look="gold" dot="__warning" size={[200, 54]} x={MIDDLE - 100} y={496} />
    <text var="__none" kind="dim" text={none} x={274} y={270} width={714} align="center" mark {...EDGED} />
    {children}
  </view>
);

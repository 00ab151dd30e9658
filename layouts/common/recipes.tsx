import { Dot, EDGED, RecipePage } from '../parts';

/** The page of recipes that needs nothing besides them. */
export const RecipeView = <RecipePage />;

/** An entry of its tree. */
export const RecipeRender = (
  <cell size={[222, 52]}>
    <image skin="row" size={[222, 52]} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={[222, 52]} mark />
    <item var="__made" x={5} y={4} size={[44, 44]} />
    <text var="__txt" kind="value" x={57} y={2} size={[157, 46]} wordWrap valign="middle" fontSize={15} />
    <image var="__using" skin="common/img_ggqp_syz.png" words="Đang dùng" size={[62, 20]} right={8} bottom={2} mark />
    <image var="__owned" skin="common/img_ggqp_yyy.png" words="Đã có" size={[62, 20]} right={8} bottom={2} mark />
    <Dot name="__btnwarn" right={-2} y={-4} />
  </cell>
);

/** One of the recipes that stand under an entry. */
export const RecipeKindRender = (
  <cell size={[110, 98]}>
    <image var="__imgSelect" skin="chosenSlot" x={17} y={0} size={[76, 76]} mark />
    <item var="__item" x={23} y={6} />
    <text var="__note" kind="note" y={76} width={110} align="center" overflow="shrink" {...EDGED} />
    <Dot name="__warn" x={84} y={-2} />
  </cell>
);

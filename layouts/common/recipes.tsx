import { Dot, LookCell, RecipePage } from '../parts';

/** The page of recipes that needs nothing besides them. */
export const RecipeView = <RecipePage />;

/** An entry of its tree. */
export const RecipeRender = <LookCell />;

/** One of the recipes that stand under an entry. */
export const RecipeKindRender = (
  <cell size={[110, 98]}>
    <image var="__imgSelect" skin="chosenSlot" x={17} y={0} size={[76, 76]} mark />
    <item var="__item" x={23} y={6} />
    <text var="__note" kind="note" y={76} width={110} align="center" overflow="shrink" />
    <Dot name="__warn" x={84} y={-2} />
  </cell>
);

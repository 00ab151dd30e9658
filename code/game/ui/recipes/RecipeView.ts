import type { RecipeBook, RecipeRow } from '#game/items/RecipeBook';
import { RecipeViewUI } from '#layouts/common/RecipeViewUI';
import { recipePage } from './recipePage';

/** The page of recipes that needs none of its own; it finds its book in its `data`. */
export class RecipeView extends recipePage(RecipeViewUI) {
  data!: RecipeBook<RecipeRow>;

  protected get book(): RecipeBook<RecipeRow> {
    return this.data;
  }
}

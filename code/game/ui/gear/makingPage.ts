import type { Button } from '#engine/Button';
import type { RecipeBook } from '#game/items/RecipeBook';
import { recipePage } from '#game/ui/recipes/recipePage';
import { goBack, type SubPage } from './gearPage';

type Page = InstanceType<Parameters<typeof recipePage>[0]> & { __btnExit: Button };

/**
 * Where the gear of a line is made, in place of the line's own page: its button leads back there.
 *
 *     export class ValdorSynthesisView extends makingPage(ValdorSynthesisViewUI, making) {}
 */
export function makingPage<Look extends Page>(Layout: abstract new () => Look, making: RecipeBook) {
  abstract class MakingPage extends (recipePage(Layout as abstract new () => Page)) implements SubPage {
    data?: SubPage['data'];

    protected get book(): RecipeBook {
      return making;
    }

    /** A page may be opened for what it makes. */
    protected override get asked(): number {
      return Number(this.data?.slot) || 0;
    }

    protected override onEnable(): void {
      super.onEnable();
      this.onClick(this.__btnExit, () => goBack(this));
    }
  }
  return MakingPage as unknown as abstract new () => Look & MakingPage;
}

import type { Button } from '#engine/Button';
import type { FontClip } from '#engine/FontClip';
import type { Sprite } from '#engine/Sprite';
import type { GearModule } from '#game/items/GearModule';
import { equipLines } from '#game/items/equipLines';
import { ownGear } from '#game/items/gearOf';
import type { RecipeBook } from '#game/items/RecipeBook';
import { showCentered } from '#game/ui/cell/showRewards';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemList } from '#game/ui/ItemList';
import { recipePage } from '#game/ui/recipes/recipePage';
import { digits } from '#game/utils/StringsCommonUtils';
import { goBack, type SubPage } from './gearPage';
import { valuesOf } from './gearValues';

type Page = InstanceType<Parameters<typeof recipePage>[0]> & { __btnExit: Button };
/** What the layout piece `MakingPage` has besides. */
type Reached = { __reached: Sprite; __reachedPower: FontClip; __pieces: ItemList } & Record<'__reachedAtk' | '__reachedDef' | '__reachedLife', HTMLDivCustom>;

const MIDDLE = 498;
/** The button that leads back. */
const BACK = { usual: { x: 290, y: 508 }, reached: { x: 438, y: 518 } };

/**
 * Where the gear of a line is made, in place of the line's own page: its button leads back there. With the line's module its layout is
 * the piece `MakingPage`, which shows what is worn once nothing better can be made.
 *
 *     export class ValdorSynthesisView extends makingPage(ValdorSynthesisViewUI, making, module) {}
 */
export function makingPage<Look extends Page>(Layout: abstract new () => Look, making: RecipeBook, module?: GearModule) {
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

    protected override showRecipe(): void {
      super.showRecipe();
      if (module) this.showReached(module);
    }

    private showReached({ name, positions, totals }: GearModule): void {
      const { __reached, __reachedPower, __pieces, __reachedAtk, __reachedDef, __reachedLife } = this as unknown as Reached;
      const worn = this.row ? [] : positions.flatMap((position) => ownGear.worn(position)?.id ?? []);
      __reached.visible = worn.length > 0;
      Object.assign(this.__btnExit, __reached.visible ? BACK.reached : BACK.usual);
      if (!worn.length) return;
      const { power, atk, def, life } = valuesOf(equipLines[name], {}, { page: 0, places: positions, gear: ownGear, all: totals });
      __reachedPower.value = power;
      __reachedAtk.text = digits(atk);
      __reachedDef.text = digits(def);
      __reachedLife.text = digits(life);
      showCentered(__pieces, worn.map((item) => ({ item, num: 1 })), MIDDLE);
    }
  }
  return MakingPage as unknown as abstract new () => Look & MakingPage;
}

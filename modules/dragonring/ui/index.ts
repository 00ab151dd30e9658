import type { Image } from '#engine/Image';
import { nameOf } from '#game/looks/ui/LookRender';
import { type LookLayout } from '#game/looks/ui/lookPage';
import { linePage } from '#game/looks/ui/LineView';
import type { ItemList } from '#game/ui/ItemList';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { DragonRingShenZhuViewUI } from '#layouts/dragonringui/DragonRingShenZhuViewUI';
import { DragonRingUpStarViewUI } from '#layouts/dragonringui/DragonRingUpStarViewUI';
import { dragonRingModule } from '../DragonRingModule';

export class DragonRingDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = dragonRingModule.hub;
}

const [IN_COLOUR, TOP] = [5, 15];
/** Of the name: violet, gold, red. */
const FIRST_COLOUR = 4;

const colourOf = (star: number): number => Math.min(3, 1 + Math.floor(star / IN_COLOUR));

/** A page of the ring: the chosen part floats in its middle. */
function ringPage<Layout extends LookLayout & { __imgRing: Image } & Record<'__skills' | '__items', ItemList>>(Layout: abstract new () => Layout) {
  abstract class RingPage extends linePage(Layout as abstract new () => LookLayout & { __imgRing: Image } & Record<'__skills' | '__items', ItemList>) {
    protected override show(): void {
      super.show();
      if (this.chosen) this.__imgRing.skin = `dragonring/img_sj_sj${this.chosen}.png`;
    }
  }
  return RingPage;
}

export class DragonRingUpStarView extends ringPage(DragonRingUpStarViewUI) {
  protected readonly line = dragonRingModule.starLine;

  protected override show(): void {
    super.show();
    const star = dragonRingModule.starOf(this.chosen);
    const row = this.collected.form.rows.row(this.chosen);
    this.__name.innerHTML = nameOf({ ...row, type: FIRST_COLOUR + colourOf(star) - 1 }, star > 0);
  }

  /** Each five stars have a colour of their own; with the last all shine. */
  protected override starsOf(_top: number, star: number): number[] {
    const lit = star === TOP ? IN_COLOUR : star % IN_COLOUR;
    const colour = colourOf(star);
    return Array.from({ length: IN_COLOUR }, (_, i) => (i < lit ? colour : 0));
  }
}

export class DragonRingShenZhuView extends ringPage(DragonRingShenZhuViewUI) {
  protected readonly line = dragonRingModule.castLine;
}

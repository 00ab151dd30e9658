import { skinunreal } from '#game/actors/actorTables';
import { figureOfLook, Showcase } from '#game/looks/Showcase';
import { nameOf } from '#game/looks/ui/LookRender';
import { HXIsUralDialogUI } from '#layouts/hxui/HXIsUralDialogUI';
import { hxModule } from '../HXModule';
import { partOf } from '#game/looks/divineLooks';

const FIRST_DIVINE_PART = 5;
const MIDDLE = 430;
const FIGURE_Y = 262;
/** Two figures stand side by side. */
const SIZE = 0.85;

/** A look that is new, and the one that came before it, where they grow out of each other. */
interface NewLook {
  look: number;
  before?: number;
}

/** A new look beside the one that is worn: the player may put it on. Divine ones he wears elsewhere. */
export class HXIsUralDialog extends HXIsUralDialogUI<NewLook> {
  override _need3D = true;
  override _closeOther = false;
  override _isInTurn = true;

  protected override onEnable(): void {
    super.onEnable();
    const { look, before = 0 } = this.data;
    const worn = hxModule.looks.worn(partOf(look)) || before;
    const isAlone = !worn || worn === look;
    this.__worn.text = worn === before ? 'Trước đây' : 'Đang dùng';
    for (const button of [this.__btn1, this.__btn2]) button.visible = partOf(look) < FIRST_DIVINE_PART;
    for (const part of [this.__bg1, this.__redbg1, this.__name1, this.__worn]) part.visible = !isAlone;
    for (const part of [this.__redbg2, this.__name2]) part.x = (isAlone ? MIDDLE : 636) - part.width / 2;
    this.__name1.innerHTML = nameOf(skinunreal.row(worn));
    this.__name2.innerHTML = nameOf(skinunreal.row(look));
    this.stand(look, isAlone ? MIDDLE : 636);
    if (!isAlone) this.stand(worn, 224);
    this.onClick(this.__btn1, () => this.close());
    this.onClick(this.__btn2, () => {
      // That a grade has just brought it may not have been told here yet.
      if (!hxModule.looks.own(look)) hxModule.proxy.toUpHuanHua(look);
      // He may have put it on elsewhere by now, and would take it off here.
      else if (!hxModule.looks.isWorn(look) && !hxModule.wear(look)) return;
      this.close();
    });
  }

  private stand(look: number, x: number): void {
    const showcase = new Showcase(this._scene3D, x, FIGURE_Y, SIZE);
    showcase.show(figureOfLook(look));
    this.whileShown(() => showcase.clear());
  }
}

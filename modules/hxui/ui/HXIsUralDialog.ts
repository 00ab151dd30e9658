import { skinunreal } from '#game/actors/actorTables';
import { Showcase } from '#game/looks/Showcase';
import { nameOf } from '#game/looks/ui/LookRender';
import { HXIsUralDialogUI } from '#layouts/hxui/HXIsUralDialogUI';
import { hxModule } from '../HXModule';
import { partOf } from '../looks';
import { figureOf } from './HuaXinView';

const MIDDLE = 430;
const FIGURE_Y = 262;
/** Two figures stand side by side. */
const SIZE = 0.85;

/** A new look beside the one that is worn: the player may put it on. */
export class HXIsUralDialog extends HXIsUralDialogUI<number> {
  override _need3D = true;
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const worn = hxModule.looks.worn(partOf(this.data));
    const isAlone = !worn || worn === this.data;
    for (const part of [this.__bg1, this.__redbg1, this.__name1, this.__worn]) part.visible = !isAlone;
    for (const part of [this.__bg2, this.__redbg2, this.__name2]) part.x = (isAlone ? MIDDLE : 636) - part.width / 2;
    this.__name1.innerHTML = nameOf(skinunreal.row(worn));
    this.__name2.innerHTML = nameOf(skinunreal.row(this.data));
    this.stand(this.data, isAlone ? MIDDLE : 636);
    if (!isAlone) this.stand(worn, 224);
    this.onClick(this.__btn1, () => this.close());
    this.onClick(this.__btn2, () => {
      hxModule.wear(this.data);
      this.close();
    });
  }

  private stand(look: number, x: number): void {
    const showcase = new Showcase(this._scene3D, x, FIGURE_Y, SIZE);
    showcase.show(figureOf(look));
    this.whileShown(() => showcase.clear());
  }
}

import { Button } from '#engine/Button';
import { Ease } from '#engine/Ease';
import { Events, type PointerEvent } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { functionTable } from '#game/mainscreen/functionTable';
import { StringUtils } from '#game/utils/StringUtils';
import { NewFunOpenViewUI } from '#layouts/foreshow/NewFunOpenViewUI';
import { funOpenModule, type Preview } from '../FunOpenModule';
import { FunOpenStringTable } from '../FunOpenStringTable';
import { previewPicture, showAward } from './FunOpenRender';

const STAYS_S = 8;
const FLIGHT_MS = 1000;
const FLIGHT_SCALE = 1.2;

/** A function has opened: what it is, and the award that goes with it. */
export class NewFunOpenView extends NewFunOpenViewUI {
  entry: Preview | undefined;

  protected override onEnable(): void {
    super.onEnable();
    Common.layoutMgr.register(this);
    const { entry } = this;
    if (!entry) return;
    this.__imgHead.skin = previewPicture(entry);
    this.__labName.text = functionTable.row(entry.disid ?? 0)?.name ?? '';
    this.__labDesc.text = FunOpenStringTable.STRING[10];
    showAward(this.__item, entry);
    this.onClick(this.__btnAward, () => {
      funOpenModule.claim(entry);
      this.leave();
    });
    this.hear(stage, Events.mouseDown, ({ target }: PointerEvent) => { if (!this.contains(target)) this.leave(); });
    let left = STAYS_S + 1;
    this.every(1000, () => {
      left -= 1;
      this.__labClose.text = `${FunOpenStringTable.STRING[4]} ${StringUtils.format(FunOpenStringTable.STRING[3], left)}`;
      if (left <= 0) this.leave();
    });
  }

  private leave(): void {
    if (this.entry?.disid) move(this.entry.disid);
    this.destroy();
  }
}

/** A copy of a function's icon flies to its button on the main screen, if it has one there. */
export function move(funId: number): void {
  const id = functionTable.row(funId)?.ascription || funId;
  const target = Common.hotSpotManager.getHotSpotTargetById(`distribute_open${id}`)?.target;
  if (!target?.onStage) return;
  const icon = new Button();
  icon.stateNum = 3;
  icon.skin = `activityicon/icon-${id}.png`;
  icon.mouseEnabled = false;
  icon.scale = FLIGHT_SCALE;
  stage.addChild(icon.pos((stage.width - icon.width) / 2, (stage.height - icon.height) / 2));
  const { x, y } = target.localToGlobal({ x: 0, y: 0 });
  Tween.to(icon, { x, y, scaleX: 1, scaleY: 1 }, FLIGHT_MS, Ease.strongOut, () => icon.destroy());
}

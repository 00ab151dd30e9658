import { Common } from '#game/Common';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { SmallMapNPCUI } from '#layouts/maptop/SmallMapNPCUI';

/** Signs of a task that can be taken, or handed in. */
const ACCEPT = 4;
const FINISH = 2;

const NAME_HEIGHT = 17;

/** Someone on the small map, standing on his node. */
export class SmallMapNPC extends SmallMapNPCUI {
  constructor(readonly npcId: number, readonly npcName: string) {
    super();
    this.__txtName.text = npcName;
    this.pivotX = this.width / 2;
    this.pivotY = this.height;
    Common.tipsManager.register(this, CommonTips, npcName, HOVER_ONLY);
  }

  set state(value: number) {
    this.__imgAccept.visible = value === ACCEPT;
    this.__imgFinish.visible = value === FINISH;
  }

  /** Raises the name above those it would cover. */
  liftName(others: readonly SmallMapNPC[]): void {
    const half = this.__txtName.textWidth / 2;
    this.__txtName.y = 0;
    for (let isCovered = true; isCovered;) {
      isCovered = others.some((other) => {
        const covers = Math.abs(other.y + other.__txtName.y - this.y - this.__txtName.y) < NAME_HEIGHT
          && Math.abs(other.x - this.x) < half + other.__txtName.textWidth / 2;
        if (covers) this.__txtName.y = other.y + other.__txtName.y - this.y - NAME_HEIGHT;
        return covers;
      });
    }
  }
}

import { SmallMapNPCUI } from '#layouts/maptop/SmallMapNPCUI';

/** Signs of a task that can be taken, or handed in. */
const ACCEPT = 4;
const FINISH = 2;

/** Someone on the small map, standing on his node. */
export class SmallMapNPC extends SmallMapNPCUI {
  constructor(readonly npcId: number, readonly npcName: string) {
    super();
    this.__txtName.text = npcName;
    this.pivotX = this.width / 2;
    this.pivotY = this.height;
  }

  set state(value: number) {
    this.__imgAccept.visible = value === ACCEPT;
    this.__imgFinish.visible = value === FINISH;
  }
}

import { letterStretch } from '#engine/text/letterStretch';
import { Common } from '#game/Common';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { SmallMapNPCUI } from '#layouts/maptop/SmallMapNPCUI';
import type { NamedPin } from './placeNames';

/** Signs of a task that can be taken, or handed in. */
const ACCEPT = 4;
const FINISH = 2;

const NAME_HEIGHT = 17;
/** The middle of the pin, from the upper edge. */
const PIN = 37;

/** An NPC on the small map, on the node where it stands. */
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

  get hasSign(): boolean { return this.__imgAccept.visible || this.__imgFinish.visible; }

  /** The middle of the pin on the map, and the size of the name: on small screens its letters are higher. */
  get pin(): NamedPin {
    const signHeight = this.hasSign ? PIN - this.__imgAccept.y : undefined;
    return { x: this.x, y: this.y - this.height + PIN, signHeight, width: this.__txtName.textWidth, height: NAME_HEIGHT + this.rise };
  }

  private get rise(): number {
    return Math.round(NAME_HEIGHT * (letterStretch(this.__txtName, this.__txtName.fontSize) - 1));
  }

  /** Puts the name at a place of the map. */
  setName(at: { x: number; y: number } | null): void {
    this.__txtName.visible = at !== null;
    if (!at) return;
    const { x, y } = at;
    this.__txtName.pos(x - this.x + this.pivotX, y - this.y + this.pivotY + this.rise / 2);
  }
}

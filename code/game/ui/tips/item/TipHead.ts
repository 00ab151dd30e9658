import type { Item } from '#game/items/Item';
import { EquipHeaderTipsUI } from '#layouts/item/EquipHeaderTipsUI';
import { digits, tone } from './said';

/** What the head of the tip says beside the item's name. */
export interface HeadSaid {
  /** What kind of thing it is. */
  type: string;
  /** Whether it can be used, or what there is of it. */
  condition: string;
  power?: number;
  /** The difference to the worn piece. */
  gain?: number;
}

const BAND = 90;
/** Where the name stands above two lines, and above one: what there is lies in the middle of the band. */
const NAME = 9;
const NAME_ABOVE_ONE = 20;
const LINE = 27;
const WITH_POWER = 130;

/** The head of the tip: picture, name in the colour of the quality, and what one wants to know first. */
export class TipHead extends EquipHeaderTipsUI {
  protected override createChildren(): void {
    super.createChildren();
    // It lies in the tip of the very item.
    this.__itemIcon.mouseEnabled = false;
  }

  say(item: Item, name: string, { type, condition, power, gain = 0 }: HeadSaid): void {
    this.__itemIcon.showItem(item, { notClickTips: true });
    this.__itemname.innerHTML = name;
    this.__lbltype.innerHTML = type;
    this.__lblcondition.innerHTML = condition;
    this.__itemname.y = condition ? NAME : NAME_ABOVE_ONE;
    this.__lbltype.y = this.__itemname.y + LINE;
    const hasPower = power !== undefined;
    this.__imgFight.visible = this.__fontFight.visible = hasPower;
    this.__fontFight.value = power ?? 0;
    this.__labGain.visible = gain !== 0;
    this.__labGain.innerHTML = `${gain > 0 ? '▲' : '▼'} ${digits(Math.abs(gain))}`;
    this.__labGain.color = gain > 0 ? tone.good : tone.bad;
    this.height = hasPower ? WITH_POWER : BAND;
  }
}

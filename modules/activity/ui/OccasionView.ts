import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { OccasionViewUI } from '#layouts/activity/OccasionViewUI';
import { ActivityListView } from './ActivityListView';
import { timeLeft } from './banner';

const PLACE = { x: 16, y: 66 };
const ROOM = { width: 972, bottom: 500 };

/** What a feature offers, as a page in another one's window. */
export class OccasionView extends OccasionViewUI {
  data!: CommonActivityMainData;
  private readonly list = Object.assign(new ActivityListView(), { room: ROOM, ...PLACE });

  protected override onEnable(): void {
    super.onEnable();
    this.__desc.innerHTML = this.data.desc;
    this.every(1000, () => { this.__time.text = timeLeft(this.data); });
    this.list.data = this.data;
    this.addChild(this.list);
  }
}

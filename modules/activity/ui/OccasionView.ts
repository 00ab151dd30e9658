import { assign } from '#engine/assign';
import type { UIScene3D } from '#engine/world/UIScene3D';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { toldTimeLeft } from '#game/activity/timeLeft';
import { Item } from '#game/items/Item';
import { ownRole, Showcase } from '#game/looks/Showcase';
import { OccasionViewUI } from '#layouts/activity/OccasionViewUI';
import { ActivityListView } from './ActivityListView';

const PLACE = { x: 16, y: 66 };
const ROOM = { width: 972, bottom: 500 };
/** Where neither words nor a time are told, the lines begin that much higher. */
const UNTOLD = 50;
/** Where somebody stands on the page, and how much room he takes from the lines. */
const FIGURE = { x: 147, y: 392, width: 280 };
/** The player is held by his middle, others by their feet: so much higher he stands above the prize as they do. */
const OWN_RISE = 118;

/** What a feature offers, as a page in another one's window. */
export class OccasionView extends OccasionViewUI {
  data!: CommonActivityMainData;
  private readonly list = new ActivityListView();

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__desc.innerHTML = this.data.desc;
    this.every(1000, () => { this.__time.text = toldTimeLeft(this.data); });
    const taken = this.showFigure() ? FIGURE.width : 0;
    const higher = this.data.desc || this.__time.text ? 0 : UNTOLD;
    assign(this.list, { room: { width: ROOM.width - taken, bottom: ROOM.bottom + higher }, x: PLACE.x + taken, y: PLACE.y - higher });
    this.list.data = this.data;
    this.addChild(this.list);
  }

  private showFigure(): boolean {
    const { scene, data: { content: { figure } } } = this;
    this.__boxFigure.visible = Boolean(scene && figure);
    if (!scene || !figure) return false;
    const prizes = this.data.lines().flatMap(({ parts }) => parts.flatMap(({ items }) => items)).map(({ item, num }) => Item.fromTypeId(item, num));
    this.__best.showItem(prizes.reduce<Item | undefined>((best, one) => (best && best.color >= one.color ? best : one), undefined));
    const showcase = new Showcase(scene, this.x + FIGURE.x, this.y + FIGURE.y - (figure.code === ownRole.code ? OWN_RISE : 0));
    showcase.show(figure);
    this.whileShown(() => showcase.clear());
    return true;
  }
}

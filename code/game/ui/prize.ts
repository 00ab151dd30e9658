import { assign } from '#engine/assign';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { claim } from '#game/activity/claim';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import type { Line } from '#game/activity/contentTypes';
import { ShengShouXianShiRender5UI } from '#layouts/shengshouxianshiact5ui/ShengShouXianShiRender5UI';
import { showRewards } from './cell/showRewards';
import type { ItemList } from './ItemList';
import { showInstead } from './showInstead';

/** So high may it be. */
const TITLE = 30;
const PULSE = { scale: 1.08, ms: 500 };

/** Draws the eye to what can be taken, until what comes back ends it. */
export function pulse(picture: Sprite): () => void {
  const { x, y, width, height } = picture;
  let tween: Tween;
  const size = (scale: number) => ({ scaleX: scale, scaleY: scale, x: x - (width * (scale - 1)) / 2, y: y - (height * (scale - 1)) / 2 });
  const grow = (scale: number): void => { tween = Tween.to(picture, size(scale), PULSE.ms, null, () => grow(scale === 1 ? PULSE.scale : 1)); };
  grow(PULSE.scale);
  return () => {
    tween.clear();
    assign(picture, size(1));
  };
}

interface PrizeCell extends Sprite {
  dataSource: Line;
  __lblDesc: Sprite & { innerHTML: string };
  __list: object;
  __imgHasGet: Image;
  __imgCanGet: Image;
}

/** What all cells of a prize do: they show what it asks for and brings, and a picture to press while it can be taken. */
export class Prize {
  private endPulse: (() => void) | undefined;
  /** A publisher's picture of its words. */
  private readonly title: Image;

  constructor(private readonly cell: PrizeCell) {
    this.title = cell.addChild(assign(new Image(), { mouseEnabled: false }));
  }

  draw(): void {
    const { cell } = this;
    const { words, parts: [part], skins } = cell.dataSource;
    cell.__lblDesc.innerHTML = words;
    showInstead(this.title, skins?.title, cell.__lblDesc, TITLE);
    showRewards(cell.__list as ItemList, part.items.slice(0, 2));
    cell.__imgHasGet.visible = part.isGone === true;
    cell.__imgCanGet.visible = isWaiting(part);
    if (isWaiting(part)) this.endPulse ??= pulse(cell.__imgCanGet);
    else this.stand();
  }

  readonly take = (): void => claim(this.cell.dataSource.parts[0]);

  readonly stand = (): void => {
    this.endPulse?.();
    this.endPulse = undefined;
  };
}

const CELL = { x: 4, width: 64 };

/** A prize as a small card. Its record is a line of the page. */
export class PrizeRender extends ShengShouXianShiRender5UI<Line> {
  private readonly prize = new Prize(this);

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__imgCanGet, this.prize.take);
    this.whileShown(this.prize.stand);
  }

  override draw(): void {
    super.draw();
    this.prize.draw();
    this.__list.x = this.dataSource.parts[0].items.length > 1 ? CELL.x : (this.width - CELL.width) / 2;
  }
}

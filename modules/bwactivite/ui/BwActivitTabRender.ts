import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { BwActivitTabRenderUI } from '#layouts/bwactivite/BwActivitTabRenderUI';

/** Sells what nobody else has. */
const MARKED = 300;

/** An activity of the overlord's treasures: its picture holds the name. */
export class BwActivitTabRender extends BwActivitTabRenderUI<CommonActivityMainData> {
  override draw(): void {
    super.draw();
    this.keepDrawn(this.show);
  }

  selected(isChosen: boolean): void {
    this.__btn.selected = isChosen;
  }

  private show(): void {
    const { id, canGainCount } = this.dataSource.follow();
    this.__btn.skin = `bwxunbao/btn_bwxb_${id}.png`;
    this.__img.visible = id === MARKED;
    this.__imgwarning.visible = canGainCount > 0;
  }
}

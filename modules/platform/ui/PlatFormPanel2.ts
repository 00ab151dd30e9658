/*
 * Shows a title with its figure, its name, what it asks for and its gift. `onEnable` sets up the
 * figure and the clicks, `fill` draws what can change. `gift` and `page` ask the occasion anew
 * each time, so a click acts on the present state.
 */
import { title } from '#game/actors/actorTables';
import { claim, isReady, type Offer } from '#game/activity/claim';
import type { Step } from '#game/activity/contentTypes';
import { Showcase } from '#game/looks/Showcase';
import { showRewards } from '#game/ui/cell/showRewards';
import { PlatFormPanel2UI } from '#layouts/platform/PlatFormPanel2UI';

const FIGURE = { x: 280, y: 270 };

/** The title of the channel's members. */
export class PlatFormPanel2 extends PlatFormPanel2UI {
  protected override onEnable(): void {
    const { figure } = this.data.content;
    const showcase = Showcase.on(this, this.scene3D, FIGURE);
    if (figure) showcase.show(figure);
    this.__name.text = title.row(figure?.id ?? 0)?.name ?? '';
    this.whileShown(() => showcase.clear());
    this.onClick(this.__btngain, () => claim(this.gift));
    this.onClick(this.__btn, () => this.page && claim(this.page));
    super.onEnable();
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private get gift(): Offer {
    // Needs a line with a part. The module names this panel only for a title that has a gift.
    return this.data.lines()[0].parts[0] as Offer;
  }

  private get page(): Step | undefined {
    // The first step that is not gone; without one the button is hidden.
    return this.data.content.steps?.(this.data).find(({ isGone }) => !isGone);
  }

  private fill(): void {
    const { gift, data } = this;
    const [{ words, note = '', parts: [{ items, isGone = false }] }] = data.lines();
    this.__opencondition.innerHTML = words;
    this.__lblinfo.innerHTML = note;
    showRewards(this.__listAward, items);
    this.__btngain.visible = !isGone;
    // A gift that cannot be had yet keeps its button, in gray; the warning mark shows only when it
    // can be claimed.
    this.__btngain.gray = !isReady(gift);
    this.__imgwarning.visible = !isGone && isReady(gift);
    this.__hasget.visible = isGone;
    this.__btn.visible = this.page !== undefined;
    this.__btn.label = this.page?.label ?? '';
  }
}

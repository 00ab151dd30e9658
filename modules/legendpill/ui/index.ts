/*
 * Draws the pill page: a list of elements, and for the chosen one its name with stars, fight
 * power, three values and picture. The shared line page underneath brings the list and the choice,
 * while the module's pills bring the numbers. Element ids run from 1, so each table is read with
 * the offset that fits it.
 */
import { Events } from '#engine/Events';
import { linePage } from '#game/looks/ui/LineView';
import type { LookEntry } from '#game/looks/ui/LookRender';
import { goBack, type SubPage } from '#game/ui/gear/ways';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { LegendPillRenderUI } from '#layouts/firequipui/LegendPillRenderUI';
import { LegendPillViewUI } from '#layouts/firequipui/LegendPillViewUI';
import { legendPillModule } from '../LegendPillModule';
import { LegendPillStringTable as T } from '../LegendPillStringTable';

/** An element, framed while it is chosen or the pointer is on it. */
export class LegendPillRender extends LegendPillRenderUI {
  protected override onEnable(): void {
    super.onEnable();
    this.hear(this, Events.mouseOver, () => { this.__imgSelect.visible = true; });
    // Leaving falls back to the state of choice instead of hiding the frame, or the chosen element
    // would lose it.
    this.hear(this, Events.mouseOut, () => { this.__imgSelect.visible = this.isChosen; });
  }

  override draw(): void {
    super.draw();
    const { id, waits } = this.dataSource.data as LookEntry;
    this.__imgType.skin = T.icon_str[id - 1];
    this.__imgWarn.visible = waits;
    this.__imgSelect.visible = this.isChosen;
  }

  private get isChosen(): boolean {
    return this.dataSource?.id === this.dataSource?.param0;
  }
}

/** The pills of an element: opened from the page of its gear. */
export class LegendPillView extends linePage(LegendPillViewUI) implements SubPage {
  data?: SubPage['data'];
  protected readonly line = legendPillModule.line;
  protected override readonly itemRender = LegendPillRender;

  protected override get first(): number {
    // A missing slot becomes NaN and slot 0 is falsy, so both fall back to the line page's own
    // first element.
    return Number(this.data?.slot) || super.first;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnExit, () => goBack(this));
  }

  protected override show(): void {
    super.show();
    const { chosen: id } = this;
    if (!id) return;
    const { pills } = legendPillModule;
    // Read by id without an offset, because entry 0 is the template for values: fire, id 2, takes
    // the third text. An element not known yet shows 0 stars.
    this.__name.innerHTML = StringUtils.format(T.string[id], pills.own(id)?.star ?? 0);
    // With the pills that were eaten.
    const total = pills.totals[id];
    this.__fightnum.value = String(total?.fightPower ?? 0);
    // Labels and values are paired by position, so both lists must keep the same order. A value
    // that is 0 or missing leaves its label empty.
    [this.__labAtk, this.__labDef, this.__labLife].forEach((text, i) => {
      const value = [total?.atk, total?.def, total?.life][i];
      text.text = value ? digits(value) : '';
    });
    this.__imgPill.skin = T.img_str[id - 1];
  }
}

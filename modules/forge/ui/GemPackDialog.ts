/*
 * Shows the loose gems of the pack and lets the player set, take out or upgrade the gem of one
 * slot. The number it is opened with decides everything: the gem kinds listed, the text and
 * whether the two buttons appear. Drawing and pressing both compute the gem list anew from the
 * pack, so nothing is stored here, and changes go through the forge module.
 */
import { assign } from '#engine/assign';
import { gemTypes } from '#game/items/gemPlaces';
import { RenderData } from '#game/ui/RenderData';
import { StringUtils } from '#game/utils/StringUtils';
import { GemPackDialogUI } from '#layouts/forge/GemPackDialogUI';
import { forgeModule } from '../ForgeModule';
import { ForgeStringTable as T } from '../ForgeStringTable';
import { isPageGem, kindAt, kindOf, upgradeRefusal } from '../gems';
import { gemItem, gemText, getGemTypeTipsStr } from './gemText';

/** All loose gems; or for a slot, whose number it is opened with, those that fit: a press sets one. */
export class GemPackDialog extends GemPackDialogUI<number | undefined> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.__list.selectEnable = true;
    this.__list.pressHandler = (index: number) => this.choose(index);
    this.onClick(this.__btnTake, () => {
      forgeModule.gems.proxy.toGemUnInlay(this.place);
      this.close();
    });
    this.onClick(this.__btnUp, () => forgeModule.gems.upgrade(this.place));
    this.whileShown(() => this.__list.release());
    this.keepDrawn(this.update);
  }

  private get place(): number {
    // Opened without a number this gives 0, which stands for no slot: every kind is listed and a
    // press does nothing.
    return Number(this.data) || 0;
  }

  private get gemIds(): number[] {
    const { pack } = forgeModule.gems;
    const kind = this.place ? kindAt(this.place) : 0;
    return Object.keys(pack).map(Number).filter((id) => pack[id] > 0 && gemTypes.row(id) && (!kind || kindOf(id) === kind)).sort((a, b) => b - a);
  }

  update(): void {
    const { gems } = forgeModule;
    const { gemIds, place } = this;
    const own = gems.set[place];
    RenderData.releaseList(this.__list);
    // The level is the id's remainder by 10,000, so an id of 20,007 is shown as level 7.
    this.__list.array = gemIds.map((id) =>
      assign(RenderData.request(), {
        id: gemTypes.row(id)!.showid,
        data: gemItem(id, gems.pack[id]),
        notClickTips: true,
        tipText: gemText({ id, level: id % 10_000 }, false),
      }),
    );
    this.__txtDesc.text = gemIds.length || own ? (place ? StringUtils.format(T.goesTo, getGemTypeTipsStr(kindAt(place))) : '') : T.none;
    this.__btnTake.visible = this.__btnUp.visible = own !== undefined;
    this.__btnUp.gray = own !== undefined && upgradeRefusal(gems, place) !== undefined;
  }

  private choose(index: number): void {
    const id = this.gemIds[index];
    // A page gem is not set while the slot holds one; other gems may go over the one there.
    if (!id || !this.place || (isPageGem(id) && forgeModule.gems.set[this.place])) return;
    // A refused gem leaves the dialog open for another choice.
    if (forgeModule.gems.inlay(this.place, id)) this.close();
  }
}

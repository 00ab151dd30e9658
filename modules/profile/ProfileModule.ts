/*
 * Lights the dot of the profile panel when the pack holds enough items for the next level, and
 * registers what can be done with gear. Changes of experience make the dot ask `hasItemsForLevel`
 * again, which takes its numbers from `ownNeed`. The menus of worn pieces and of cells for
 * awakening share `awakenings`.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { HubModule } from '#game/module/HubModule';
import { ModuleEvent } from '#game/ModuleEvent';
import { itemTips } from '#game/ui/itemTips';
import { CellMenus, type PackAction, registerPackActions } from '#game/items/packActions';
import type { RenderData } from '#game/ui/RenderData';
import { ownNeed } from './expItems';
import { profileHub } from '#game/player/profileHub';

/** The panel's window, and the dot of the level that the items in the pack would bring. */
export class ProfileModule extends HubModule {
  override readonly dots = new Dots(GameFunNumber.PROFILE_LEVEL, { level: hasItemsForLevel });

  constructor() {
    super(profileHub, 'profile.ProfileDialog');
  }

  protected override registerUI(): void {
    super.registerUI();
    registerPackActions(CellMenus.worn, (record) => {
      const item = (record as RenderData).data as Item;
      return [
        { name: 'Xem', run: () => Common.tipsManager.directShow(itemTips(), null, item) },
        { name: 'Tháo', run: () => Logics.itemLogic.unEquip(item.position) },
        ...awakenings(item),
      ];
    });
    registerPackActions(CellMenus.awaken, (record) => awakenings((record as RenderData).data as Item));
  }

  protected override registerEvent(): void {
    for (const reason of [ModuleEvent.player_exp_change, ModuleEvent.wordexpchange]) this.listen(reason, () => this.dots.dataChanged());
  }
}

/**
 * Empty for a piece without awakening data, so its menu gets no such entry.
 */
function awakenings(item: Item): PackAction[] {
  const { gEquipActLogic } = Logics;
  return gEquipActLogic.dataFor(item) ? [{ name: 'Thức tỉnh', dot: gEquipActLogic.checkIsUp(item), run: () => gEquipActLogic.isOpenDialog(item) }] : [];
}

function hasItemsForLevel(): boolean {
  const need = ownNeed();
  // `missing` is 0 also where the level's item brings no experience, and holding 0 would then be
  // enough; hence the check that it is above 0.
  return need !== undefined && !need.isFull && need.missing > 0 && need.held >= need.missing;
}

/*
 * Shows the level packs in the shared event window, and a second window for the pack that brings
 * all levels. The second one draws itself from the player's current level: the levels held, the
 * jade that comes back and the prizes still to come. Its button claims the same offer that gives
 * the button its label.
 */
import { listOf } from '#engine/counts';
import { actHub } from '#game/activity/actHub';
import { claim } from '#game/activity/claim';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { showCentered } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';
import { GMUplevShowDialogUI } from '#layouts/gmuplev/GMUplevShowDialogUI';
import { allFor, allOffer, GMUplevStringTable as T, jadeBack } from '../contents';

export class GMUplevDialog extends ActHubDialogUI {
  override readonly hub = actHub('GMUPLEV');
}

/** Tells who has some of the levels what comes back for them, and what the others still bring. */
export class GMUplevShowDialog extends GMUplevShowDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.fill);
    this.onClick(this.__btn, () => {
      // Looked up again at the click, because the offer may have gone since the button was drawn.
      const offer = allOffer();
      // Who has to make room first finds it still open.
      if (!offer || !Logics.itemLogic.checkPackageCount(offer.cells, 'tell')) return;
      claim(offer);
      this.close();
    });
  }

  private fill(): void {
    const { gmlev } = Logics.commonLogic;
    const { back, prizes } = allFor(gmlev);
    // Levels are counted from 1 but the list from 0: a gmlev of 2 names cards 1 and 2.
    const levels = listOf(gmlev, (i) => StringUtils.format(T.card, i + 1)).join('、');
    this.__text.innerHTML = `${T.activated} ${levels}${T.jadeBack}`;
    const { item, num } = jadeBack(back);
    this.__jade.showItem(Item.fromTypeId(item, num));
    showCentered(this.__list, prizes, this.width / 2);
    this.__btn.label = allOffer()?.label ?? '';
  }
}

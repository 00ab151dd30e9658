/*
 * Shows the mountain-sea pills with what they have brought, and the powers that the season's
 * passes grant. Counts come from the item pack and commonLogic, and the totals from the module's
 * attribute, whose AttribDirty leads to a new fill. Eating is left to the mountain-sea gear
 * module. The powers are drawn apart from the pills, by a step of their own.
 */
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { numbered } from '#game/ui/numbered';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import type { Sprite } from '#engine/Sprite';
import { MessageUtils } from '#game/utils/MessageUtils';
import { digits, percent, usedText } from '#game/utils/StringsCommonUtils';
import { ShanHaiPowerRenderUI } from '#layouts/shanhaipowerui/ShanHaiPowerRenderUI';
import { ShanHaiPowerViewUI } from '#layouts/shanhaipowerui/ShanHaiPowerViewUI';
// oxlint-disable-next-line no-restricted-imports -- The pills strengthen mountain-sea gear, which knows what was eaten.
import { module as mountainSea } from '#modules/shanhaiequip/ShanHaiEquipModule';
import { module } from '../index';
import { pills } from '#game/items/mountainSeaPills';
import { isGranted, powers } from '../powers';

/**
 * A row of the table together with whether its pass has granted it, which the table cannot know.
 */
type Power = NonNullable<ReturnType<typeof powers.row>> & { isGranted: boolean };

/** What a pass of the season grants; its picture is grey until then. */
export class ShanHaiPowerRender extends ShanHaiPowerRenderUI<Power> {
  override draw(): void {
    super.draw();
    const { desc, isGranted, item, name } = this.dataSource;
    this.__labname.text = name;
    this.__labdesc.innerHTML = MessageUtils.formatString(desc);
    this.__labdesc.y = 40;
    this.__labremind.visible = false;
    this.__item.showItem(Item.fromTypeId(item, 1));
    this.__item.gray = !isGranted;
  }
}

/** The pills of the mountain-sea, and the powers of the season's passes. */
export class ShanHaiPowerView extends ShanHaiPowerViewUI {
  private readonly powers = this.__list.of(ShanHaiPowerRender);

  protected override onEnable(): void {
    super.onEnable();
    // Cells count from 0 but eat counts pills from 1, so the first cell eats pill 1.
    numbered<ItemIconRender>(this, '__pill').forEach((cell, i) => this.onClick(cell, () => mountainSea.eat(i + 1)));
    // Waits with callLater, so that several changes in a row can end in one fill.
    this.hear(module.attr, 'AttribDirty', () => this.callLater(this.fill));
    this.keepDrawn(this.fill);
    // Copies each row before adding isGranted, which keeps the player's state out of the shared
    // table.
    this.keepDrawn(() => { this.powers.array = powers.rows().map((power) => ({ ...power, isGranted: isGranted(power.id) })); });
    this.whileShown(() => this.powers.release());
  }

  private fill(): void {
    const { itemPack } = Logics.itemLogic;
    const [texts, dots] = [numbered<HTMLDivCustom>(this, '__eaten'), numbered<Sprite>(this, '__warn')];
    let holds = false;
    // The cells, the eaten texts, the dots and pills are matched by index, so all four must keep
    // the same order.
    numbered<ItemIconRender>(this, '__pill').forEach((cell, i) => {
      const held = itemPack.countOf(pills[i]);
      cell.showItem(Item.fromTypeId(pills[i], held), { notClickTips: true });
      const eaten = Logics.commonLogic.shanhaiPillUseNum[i] ?? 0;
      texts[i].text = usedText(eaten, itemTypes.row(pills[i])?.name);
      dots[i].visible = held > 0;
      // One pill in the pack is enough to change the hint below from where to find pills to how to
      // use them.
      holds ||= held > 0;
    });
    this.__labHow.text = holds ? 'Nhấn vào linh đan để dùng hết số đang có' : 'Nhấn vào linh đan để xem nơi nhận';
    const { atk, def, life, fightPower } = module.attr;
    [this.__labAtk, this.__labDef, this.__labLife].forEach((text, i) => { text.text = digits([atk, def, life][i]); });
    this.__fontFight.value = fightPower;
    const { shanhaiZengFuPre, shanhaiZhuanPre } = Logics.commonLogic;
    this.__labPower.visible = this.__fontFight.visible = fightPower > 0;
    // Looks at the shares as well: with no power from pills but a share above 0, the number is
    // hidden and the gains still show.
    this.__gains.visible = fightPower + shanhaiZengFuPre + shanhaiZhuanPre > 0;
    this.__labShares.innerHTML = `Lực chiến nhân vật mang vào: +${percent(shanhaiZhuanPre)}<br/>Lực chiến Sơn Hải: +${percent(shanhaiZengFuPre)}`;
  }
}

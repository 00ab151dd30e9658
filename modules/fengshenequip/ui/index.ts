import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { companions } from '#game/fight/summons';
import { equipLines } from '#game/items/equipLines';
import { isFilled } from '#game/items/gates';
import { ownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { pageRefusal } from '#game/items/places';
import { can } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { FengShenEquipLevUpViewUI } from '#layouts/fengshenequip/FengShenEquipLevUpViewUI';
import { FengShenEquipViewUI } from '#layouts/fengshenequip/FengShenEquipViewUI';
import { heroes } from '../heroes';
import { eatenBy, module } from '../index';

const STATUS = 793;
/** The monster that a hero is, on his page as beside the player. */
const figureOf = (hero: number): number => companions.map(({ figures }) => figures?.[STATUS]).map((figure) => (typeof figure === 'function' ? figure(hero + 1) : undefined)).find(Boolean) ?? 0;

export class FengShenEquipLevUpView extends raisePage(FengShenEquipLevUpViewUI, module, 'up') {}

/** The heroes' page, one at a time: his picture or figure, seven places and his pill. */
export class FengShenEquipView extends gearPage(FengShenEquipViewUI, module, {
  ways: { __btnUp: { page: FengShenEquipLevUpView, step: 'up' } },
  stands: 'page',
  feet: 420,
  isQuick: true,
  tabs: { isFromTop: true, waits: (hero) => module.dots.has('pills', hero) },
}) {
  /** How one looks at another player's complete heroes. */
  private showsFigure = false;

  protected override onEnable(): void {
    const asked = (this.data?.sub ?? 0) - F.FENGSEHNEQUIP_NEZHA;
    // Who is still closed does not open by being asked for: the first one shows.
    if (heroes[asked]) this.data = { slot: heroes[pageRefusal(equipLines.isFengShenEquip, asked, ownGear) ? 0 : asked].places.first };
    super.onEnable();
    this.onClick(this.__switchBtn, () => {
      if (!this.owner) return module.show(this.page, !module.showsPicture(this.page));
      this.showsFigure = !this.showsFigure;
      this.keepDrawn(this.showHero);
    });
    this.onClick(this.__btndan, () => { if (!this.owner) module.eat(this.page); });
  }

  protected override turned(): void {
    this.showsFigure = false;
    this.keepDrawn(this.showHero);
  }

  private showHero(): void {
    const { gear, page: hero } = this;
    const isOwn = gear === ownGear;
    if (isOwn) module.look(hero);
    const isComplete = isFilled(gear, heroes[hero].places, true);
    const isPicture = isOwn ? module.showsPicture(hero) : isComplete && !this.showsFigure;
    this.__imgRole.visible = isPicture;
    this.__imgRole.skin = `fengshenequip/img_txxq_fs${hero + 1}.png`;
    this.__switchBtn.visible = isComplete;
    this.__switchBtn.label = isPicture ? 'Xem Mô Hình' : 'Xem Tranh';
    this.stand(isPicture ? undefined : { code: 6, id: figureOf(hero) });
    this.__btndan.showItem(Item.fromTypeId(heroes[hero].pill), { notClickTips: true, isShowUpTag: isOwn && can(module.eatRefusal(hero)) });
    this.__txtdan.text = `Đã dùng ${eatenBy(gear)[hero] ?? 0}`;
  }
}

/*
 * Draws the page of one hero at a time, for the player himself or for another whose gear is looked
 * at. `gearPage` carries the tabs, places and stage, and this class adds the picture, the switch
 * button and the pill. The player's own choice of picture goes through the module, which saves it;
 * for others it is a flag of the page. Turning to a hero resets that flag and draws him through
 * `showHero`.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { companions } from '#game/fight/summons';
import { equipLines } from '#game/items/equipLines';
import { isAtTop } from '#game/items/gates';
import { ownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { pageRefusal } from '#game/items/places';
import { can } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import type { Stage } from '#game/ui/gear/GearStage';
import { raisePage } from '#game/ui/gear/raisePage';
import { usedText } from '#game/utils/StringsCommonUtils';
import { FengShenEquipLevUpViewUI } from '#layouts/fengshenequip/FengShenEquipLevUpViewUI';
import { FengShenEquipViewUI } from '#layouts/fengshenequip/FengShenEquipViewUI';
import { heroes } from '../heroes';
import { eatenBy, module } from '../index';

const STATUS = 793;
/** The monster that a hero is, on his page as beside the player. */
const figureOf = (hero: number): number =>
  companions
    .map(({ figures }) => figures?.[STATUS])
    .map((figure) => (typeof figure === 'function' ? figure(hero + 1) : undefined))
    .find(Boolean) ?? 0;

/** How each hero's places lie round him: a bow, scales, two columns, a ring; the special one is the last. */
const stages = [
  { scene: 'lotusPond', effect: 'ui_fszb_nezha', x: 400, cells: [[153, 70], [63, 126], [27, 210], [27, 294], [63, 378], [153, 434], [179, 252]] },
  { scene: 'deepSea', effect: 'ui_fszb_aobing', x: 360, cells: [[156, 74], [30, 134], [156, 194], [30, 254], [156, 314], [30, 374], [500, 173]] },
  { scene: 'waterfall', effect: 'ui_fszb_heiwukong', x: 302, cells: [[27, 94], [27, 204], [27, 314], [507, 94], [507, 204], [507, 314], [117, 204]] },
  { scene: 'heavenGate', effect: 'ui_fszb_yangjian', x: 410, cells: [[232, 82], [112, 82], [27, 190], [27, 310], [112, 418], [232, 418], [142, 250]] },
] as const satisfies readonly Stage[];

export class FengShenEquipLevUpView extends raisePage(FengShenEquipLevUpViewUI, module, 'up') {}

/** The heroes' page, one at a time: his picture or figure, seven places and his pill. */
export class FengShenEquipView extends gearPage(FengShenEquipViewUI, module, {
  ways: { __btnUp: { page: FengShenEquipLevUpView, step: 'up' } },
  stands: 'page', stages,
  feet: 420,
  isQuick: true,
  tabs: { isFromTop: true, waits: (hero) => module.dots.has('pills', hero) },
}) {
  /** How one looks at another player's complete heroes. */
  private showsFigure = false;

  protected override onEnable(): void {
    // Turns the asked sub-function into a hero's index, so those numbers must follow the heroes'
    // order. Without `sub` the index fits no hero, and `data` stays as it was.
    const asked = (this.data?.sub ?? 0) - F.FENGSEHNEQUIP_NEZHA;
    // Who is still closed does not open by being asked for: the first one shows.
    if (heroes[asked]) this.data = { slot: heroes[pageRefusal(equipLines.isFengShenEquip, asked, ownGear) ? 0 : asked].places.first };
    // Comes after `data` has its slot, so the base page starts with the chosen hero.
    super.onEnable();
    this.onClick(this.__switchBtn, () => {
      // On the player's own page the click saves the opposite of what shows now; on another's page
      // it touches no setting.
      if (!this.owner) return module.show(this.page, !module.showsPicture(this.page));
      this.showsFigure = !this.showsFigure;
      this.keepDrawn(this.showHero);
    });
    // Pills can be eaten only on the player's own page.
    this.onClick(this.__btndan, () => { if (!this.owner) module.eat(this.page); });
  }

  protected override turned(): void {
    // Another player's next complete hero begins with his picture again.
    this.showsFigure = false;
    this.keepDrawn(this.showHero);
  }

  private showHero(): void {
    const { gear, page: hero } = this;
    const isOwn = gear === ownGear;
    // Must come before `showsPicture` is read: the first look at a complete hero may switch his
    // picture on.
    if (isOwn) module.look(hero);
    const isComplete = isAtTop(gear, heroes[hero].places);
    const isPicture = isOwn ? module.showsPicture(hero) : isComplete && !this.showsFigure;
    this.__imgRole.visible = isPicture;
    // Centres the picture on the hero's stage: with x 400 and a width of 300 it starts at 250.
    this.__imgRole.x = stages[hero].x - this.__imgRole.width / 2;
    this.__switchBtn.x = stages[hero].x - this.__switchBtn.width / 2;
    this.__imgRole.skin = `fengshenequip/img_txxq_fs${hero + 1}.png`;
    this.__switchBtn.visible = isComplete;
    // The label names what a click would bring, not what is shown.
    this.__switchBtn.label = isPicture ? 'Xem Mô Hình' : 'Xem Tranh';
    // The figure steps aside for the picture, so the two never stand together.
    this.stand(isPicture ? undefined : { code: 6, id: figureOf(hero) });
    const pill = Item.fromTypeId(heroes[hero].pill);
    // The mark shows only to the owner of the page, and only while a pill is in his bag.
    this.__btndan.showItem(pill, { notClickTips: true, isShowUpTag: isOwn && can(module.eatRefusal(hero)) });
    this.__txtdan.text = usedText(eatenBy(gear)[hero], pill.name);
  }
}

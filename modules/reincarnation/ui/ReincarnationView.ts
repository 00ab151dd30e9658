import type { Image } from '#engine/Image';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { DialogUtils } from '#game/module/DialogUtils';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { cultivationAtHand } from '#game/player/cultivation';
import { rebirthGains, rebirths, STARS_OF_A_REBIRTH as STARS } from '#game/player/rebirths';
import { heldText } from '#game/shop/costs';
import { shortAmount } from '#game/ui/cell/shortAmount';
import { gearPage } from '#game/ui/gear/gearPage';
import { numbered } from '#game/ui/numbered';
import { makingPage } from '#game/ui/gear/makingPage';
import { digits } from '#game/utils/StringsCommonUtils';
import { ReincarnationSynthesisViewUI } from '#layouts/reincarnationui/ReincarnationSynthesisViewUI';
import { ReincarnationViewUI } from '#layouts/reincarnationui/ReincarnationViewUI';
import { FIGURE_MS, making, reincarnationModule } from '../ReincarnationModule';
import { ReincarnationBuyRender } from './ReincarnationBuyRender';
import { ReincarnationStarView } from './ReincarnationStarView';
import { showRebirthSkill } from './rebirthSkill';

/** Left of the middle, between the places of gear. */
const SKY = { x: 109, y: 78 };
/** Where cultivation stands among the costs, beside silver and alone. */
const COST = { beside: 642, alone: 750 };
/** What the skill asks for has more room without the offer beside it. */
const NEED = { beside: 190, alone: 340 };
const FIGURES = 3;
/** The next aim of who has been reborn so often at the most. */
const aims = [[3, 4], [5, 6], [7, 8], [10, 11], [13, 14]] as const;

export class ReincarnationSynthesisView extends makingPage(ReincarnationSynthesisViewUI, making, reincarnationModule) {}

/** The stars of the player's rebirth, what the next one takes and gives, and the gear that comes with rebirths. */
export class ReincarnationView extends gearPage(ReincarnationViewUI, reincarnationModule, {
  ways: { __btnUpEquip: { page: ReincarnationSynthesisView, waits: () => making.isWaiting } },
}) {
  private readonly sky = new ReincarnationStarView();
  private readonly pellets = this.__list.of(ReincarnationBuyRender);
  private readonly arrows = numbered<Image>(this, '__imgUp');
  private star = 0;
  /** The star whose figure is still seen whole. */
  private wholeAt = -1;

  /** Where other lines of gear show the player stands the sky. */
  constructor() {
    super();
    this.addChildAt(this.sky.pos(SKY.x, SKY.y), 1);
    this.__level.align = 'right';
  }

  protected override onEnable(): void {
    this.star = reincarnationModule.star;
    this.wholeAt = -1;
    super.onEnable();
    this.onClick(this.__btnUp, () => reincarnationModule.toUpLev());
    this.onClick(this.__btnGm, () => void DialogUtils.show(F.RECHARGEDIRECT));
    Common.hotSpotManager.registerHotspot('resolve_btn', this.__btnUp, GuideStringTable.smelt, 2, this, {
      ask: () => (reincarnationModule.checkUpStar() ? this.__btnUp : null),
    });
    this.keepDrawn(this._updateAttr);
    this.keepDrawn(this.showPellets);
    this.whileShown(() => reincarnationModule.pageSeen());
  }

  private _updateAttr(): void {
    const { price, star } = reincarnationModule;
    const rebirth = Math.floor(star / STARS);
    this.__level.value = String(rebirth);
    const [silver, cultivation] = [ItemResource.SPECIAL_EMONEY2, ItemResource.XIUWEI].map((type) => price?.find(({ item }) => item === type));
    this.__imgItem.showCost(silver);
    const held = cultivationAtHand();
    this.__imgItem1.showCost(cultivation, cultivation && { numberTxt: `${heldText(held >= cultivation.num, shortAmount(held))}/${cultivation.num}` });
    this.__imgItem1.x = silver ? COST.beside : COST.alone;
    // Before the first star there is nothing to tell.
    for (const part of [this.__powerWords, this.__fontFight, this.__labAtk, this.__labDef, this.__labLife]) part.visible = star > 0;
    const now = rebirthGains(star);
    const after = rebirths.row(star + 1) && rebirthGains(star + 1);
    [this.__labAtkUp, this.__labDefUp, this.__labLifeUp].forEach((text, i) => {
      text.text = after ? `+${digits(after[i][1] - now[i][1])}` : '';
      this.arrows[i].visible = after !== undefined;
    });
    this.__btnUp.visible = after !== undefined;
    this.__imgMax.visible = !after;
    this.__bubble1.visible = reincarnationModule.checkUpStar();
    this.__skillNeed.innerHTML = showRebirthSkill(this.__skill, star);
    const aim = rebirth > 0 ? aims.find(([upTo]) => rebirth <= upTo)?.[1] : undefined;
    this.__btnGm.visible = this.__imgGm.visible = aim !== undefined;
    this.__skillNeed.width = aim ? NEED.beside : NEED.alone;
    if (aim) this.__imgGm.skin = `reincarnation/img_js_gmzs${aim}.png`;
    this.turnSky(star, rebirth);
  }

  /** A figure whose last star has just been lit is seen whole before the next one comes. */
  private turnSky(star: number, rebirth: number): void {
    const isWhole = star === this.star + 1 && star % STARS === 0;
    this.star = star;
    // What else changes meanwhile does not end it.
    if (this.wholeAt === star) return;
    const turn = (): void => {
      this.wholeAt = -1;
      this.sky.isWhole = false;
      this.sky.index = (rebirth + 1) % FIGURES;
    };
    if (!isWhole) return turn();
    this.wholeAt = star;
    this.sky.isWhole = true;
    this.after(FIGURE_MS, () => { if (this.star === star) turn(); });
  }

  private showPellets(): void {
    this.pellets.array = reincarnationModule.pellets;
  }
}

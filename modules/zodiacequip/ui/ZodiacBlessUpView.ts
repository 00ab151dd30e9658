/*
 * Lets the player choose tiger or dragon and buy stars for its blessing. The view begins with the
 * choice; open checks that the piece is worn, remembers the beast and shows its panel, and from
 * then on fill draws it from the current star. The chosen beast is the state they share: the buy
 * button, the pictures and fill go by it.
 */
import { Events } from '#engine/Events';
import { blessedPlace, blessings, blessingNeeds, piecesOfColour, ZodiacEquipStringTable } from '#game/items/lines/isZodiacEquip';
import { slotTip } from '#game/items/slotTip';
import { ownGear } from '#game/items/SlotStep';
import { can, costs, heldColor } from '#game/shop/costs';
import { Common } from '#game/Common';
import { darken } from '#game/ui/darken';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { ZodiacBlessUpViewUI } from '#layouts/zodiacequip/ZodiacBlessUpViewUI';
import type { SceneName } from '#game/ui/scenery';
import { module } from '../ZodiacEquipModule';
import { BlessingLight } from './blessingLight';

const { colours } = ZodiacEquipStringTable;
const [TIGER, DRAGON] = [1, 2];
const STARS = 10;
/** The now cell stands alone at the top. */
const [BESIDE, ALONE] = [340, 444];
/** Where tiger and dragon are at home. */
const grounds: Readonly<Record<number, SceneName>> = { [TIGER]: 'bambooMoon', [DRAGON]: 'deepSea' };
/**
 * The pictures are numbered the other way round from the beasts: 2 is the tiger, 1 the dragon.
 */
const picture = (beast: number, isOver: boolean): string => `zodiacequipbless/img_sxzb_${beast === TIGER ? 2 : 1}${isOver ? '_hover' : ''}.png`;
const blessing = module.steps.zodiacBlessing!;

/** Buys the stars of tiger and dragon: one of them is chosen first. */
export class ZodiacBlessUpView extends ZodiacBlessUpViewUI {
  override _closeOther = false;
  private beast = TIGER;
  private readonly lights = [new BlessingLight(this.__item1), new BlessingLight(this.__item2)];

  protected override onEnable(): void {
    super.onEnable();
    const dark = darken(this);
    this.whileShown(() => dark.destroy());
    this.whileShown(() => { for (const light of this.lights) light.clear(); });
    // Begins with the dragon only when he can be raised and the tiger cannot; otherwise with the
    // tiger.
    this.beast = !blessing.can(blessedPlace(TIGER)) && blessing.can(blessedPlace(DRAGON)) ? DRAGON : TIGER;
    for (const [beast, pictures] of [[TIGER, [this.__imgTiger, this.__imgTigerOff]], [DRAGON, [this.__imgDragon, this.__imgDragonOff]]] as const) {
      for (const one of pictures) {
        one.mouseEnabled = true;
        one.skin = picture(beast, false);
        this.onClick(one, () => this.open(beast));
        this.hear(one, Events.mouseOver, () => { one.skin = picture(beast, true); });
        // Only the first picture of a pair can stay lit when the mouse leaves, and only for the
        // chosen beast. The second goes dark each time.
        this.hear(one, Events.mouseOut, () => { one.skin = picture(beast, one === pictures[0] && beast === this.beast); });
      }
    }
    this.onClick(this.__btnUpBless, () => blessing.raise(blessedPlace(this.beast)));
    this.__spBlessOff.visible = true;
    this.__spBlessOn.visible = false;
  }

  /** Shows the stars of a blessing; its piece must be worn. */
  private open(beast: number): void {
    // Without the piece the player is told to wear it first, and beast and panel stay as they
    // were.
    if (!can(ownGear.worn(blessedPlace(beast)) ? undefined : ZodiacEquipStringTable.wearFirst, 'tell')) return;
    this.beast = beast;
    this.__imgTiger.skin = picture(TIGER, beast === TIGER);
    this.__imgDragon.skin = picture(DRAGON, beast === DRAGON);
    this.__scene.skin = `scene/${grounds[beast]}.jpg`;
    this.__spBlessOff.visible = false;
    this.__spBlessOn.visible = true;
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { beast } = this;
    const position = blessedPlace(beast);
    const star = blessing.level(position);
    // Rows are numbered 1000 for each beast plus the star: a dragon with 12 stars reads 2012 now
    // and 2013 next. No next row means the top is reached, which hides the second cell, the price
    // and the button.
    const next = blessings.row(1000 * beast + star + 1);
    const piece = ownGear.piece(position);
    for (const part of [this.__imgItemIcon, this.__btnUpBless, this.__item2, this.__imgArrow1, this.__labAtkNext]) part.visible = next !== undefined;
    this.__imgMax.visible = !next;
    this.__item1.x = next ? BESIDE : ALONE;
    this.__labAtk.text = `Công +${blessings.row(1000 * beast + star)?.attrnum ?? 0}`;
    this.__labAtkNext.text = `Công +${next?.attrnum ?? 0}`;
    for (const cell of [this.__item1, this.__item2]) {
      cell.showItem(piece, { param1: -1 });
      // An empty place has no item to tell of, so the cell gets the tip of the slot instead.
      if (!piece) Common.tipsManager.register(cell, CommonTips, slotTip(position));
    }
    const { pieces } = blessingNeeds();
    const { equiprank = 0 } = next ?? {};
    // Rank 0, also taken when there is no next star, means no condition to show.
    this.__labCondition.visible = equiprank > 0;
    this.__labCondition.text = StringUtils.format(ZodiacEquipStringTable.blessNeeds, pieces, colours[equiprank]);
    this.__labCondition.color = heldColor(piecesOfColour(equiprank, ownGear), pieces);
    // Ten clips show the stars of the current ten: with 14 stars the first four get index 1 and
    // the others 0, and with 20 and more to come, none gets 1. At the top each gets 1, since 30 %
    // 10 would leave them at 0.
    for (let i = 0; i < STARS; i++) this[`__clip${i as 0}`].index = !next || i < star % STARS ? 1 : 0;
    this.__imgItemIcon.showCost(costs(next)[0]);
    this.__btnwarn.visible = blessing.can(position);
    this.lights[0].show(beast, star);
    // The second light belongs to the next star. At the top it is cleared, or the one from before
    // would remain.
    if (next) this.lights[1].show(beast, star, 1);
    else this.lights[1].clear();
  }
}

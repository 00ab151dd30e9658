/*
 * Draws a body place with its strengthening (bless) and its blessing (bless2), and starts raises
 * of the first. The slots object holds the chosen place and piece; choosing one hands fill to
 * keepDrawn. A press runs bless.raise through forging, and the answer comes back as a SLOT_RAISED
 * event, which either carries the run on or lets the view move to another place. Levels and costs
 * are read anew on each fill, so nothing here has to be kept in step with them.
 */
import { numbersFrom } from '#engine/counts';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import type { GrowthStep } from '#game/items/growthSteps';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { playAt } from '#game/looks/Showcase';
import { Repeated } from '#game/net/Repeated';
import { ProfileConst } from '#game/player/ProfileConst';
import { costs } from '#game/shop/costs';
import { SlotCells } from '#game/ui/gear/SlotCells';
import { showReady } from '#game/ui/buttonLooks';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ForgeBlessViewUI } from '#layouts/forge/ForgeBlessViewUI';
import { forgeModule } from '../ForgeModule';
import { bless, bless2, forgePlaces, getBlessLevNum, getSuitLevInfo, levelsLeft } from '../forging';
import { ForgeStringTable as T } from '../ForgeStringTable';
import { forgeSuits, suitGains } from '../suits';
import { emptyPlace, GRADE, lineOf, showGrowth, valueOf } from './forgeLines';

const EFFECT = { name: 'ui_duanzao_qianghua', x: 618, y: 110 };
const numbers = numbersFrom(1, 12);
const { format } = StringUtils;

/** Strengthens the places of the body, and blesses them. */
export class ForgeBlessView extends ForgeBlessViewUI {
  /** Opened for a place. */
  data?: { slot?: number };
  /**
   * This initialiser runs right after the base constructor returns, so the layout's cells and
   * texts must exist by then. The arrow functions are called later and may use fields that are set
   * after this one.
   */
  private readonly slots = new SlotCells({
    positions: forgePlaces,
    cells: numbers.map((n) => this[`__item${n as 1}`]),
    texts: numbers.map((n) => this[`__place${n as 1}`]),
    sample: emptyPlace,
    label: (position) => StringTable.EQUIP_POSITION_NAME[position] + (bless.level(position) ? ` +${bless.level(position)}` : ''),
    select: this.__selectBox,
    waits: (position) => forgeModule.canForge(position),
    // Places are ordered by strengthening level; the blessing level plays no part.
    order: (position) => bless.level(position),
    chosen: () => this.choose(),
  });
  /**
   * The place is read through a function, so the run can notice when another one is chosen. The
   * raise is given tell, and goOn is what follows the run.
   */
  private readonly forging = new Repeated(this, () => this.slots.position, (tell) => bless.raise(this.slots.position, tell), () => this.goOn(), 2);

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    // Without a slot in data, open gets undefined and the choice of the first place is left to the
    // slots.
    this.whileShown(this.slots.open(this.data?.slot));
    this.keepDrawn(this.mark);
    this.onClick(this.__btnStartOnce, () => this.forging.run(1));
    // The group of ten that is begun is closed.
    this.onClick(this.__btnAuto, () => this.forging.run(levelsLeft(this.slots.position) || 1));
    this.onClick(this.__btnBless, () => this.slots.piece && Common.dlgMgr.openByName('forge', 'ForgeBlessDialog', this.slots.piece));
    // Only the first GRADE numbers have a blessing icon; the list itself goes to 12 for the
    // places.
    numbers.slice(0, GRADE).forEach((n) => this.onClick(this[`__icon${n as 1}`], () => this.openLevel(n)));
    this.listen(ItemEvents.SLOT_RAISED, this.onRaised);
    Common.tipsManager.register(this.__btnTips1, CommonTips, suitText);
    this.whileShown(() => Common.tipsManager.unregister(this.__btnTips1));
  }

  private mark(): void {
    this.slots.refresh();
  }

  /** Another place is chosen: what is open about a level of the one before goes. */
  private choose(): void {
    const about = Common.dlgMgr.getDialogByName('forge', 'ForgeBlessNeedDialog');
    // The dialog stays if it is about the very same item object, so drawing the same piece anew
    // does not shut it. This is why openLevel passes the piece itself and no copy.
    if (about?.isPopup && (about.data as { item: Item }).item !== this.slots.piece) Common.dlgMgr.close(about);
    this.keepDrawn(this.fill);
  }

  private onRaised(step: GrowthStep, position: number): void {
    // Answers for a place that is no longer chosen neither play the effect nor move the choice.
    if (position !== this.slots.position) return;
    if (this.scene) playAt(this.scene, EFFECT.name, EFFECT);
    // Raises of bless2 send the same event, so the step is compared: a blessing must not count as
    // an answer to a strengthening run.
    if (step === bless.step && this.forging.isRunning) this.forging.came();
    else this.goOn();
  }

  /** What is done here leads to the next place where something can be. */
  private goOn(): void {
    const next = this.slots.next();
    // The view stays put while the present place can still be forged, and also when no other place
    // can.
    if (this.isPopup && next && !forgeModule.canForge(this.slots.position)) this.slots.choose(next);
  }

  private fill(): void {
    const { piece, position } = this.slots;
    // At the highest level there is no next row, and next is undefined; most cases below hang on
    // this and on whether a piece is worn.
    const [now, next] = [bless.row(position), bless.row(position, 1)];
    const isWorn = piece !== undefined;
    const canGoOn = isWorn && next !== undefined;
    for (const part of [this.__img1, this.__imgNext, this.__btnStartOnce, this.__btnAuto]) part.visible = canGoOn;
    this.__img2.visible = this.__readyEquip1.visible = this.__btnTips1.visible = isWorn;
    this.__imgMax.visible = isWorn && !next;
    this.__txtName.innerHTML = piece ? Logics.forgeLogic.colorString(piece) : StringTable.wearGearFirst;
    if (piece) this.__readyEquip1.showItem(piece, { param1: -1 });
    const level = bless.level(position);
    this.__fontCur.text = canGoOn ? format(T.level, level) : '';
    this.__txtCur.text = canGoOn ? lineOf(now, position) : '';
    // The right-hand side doubles as the final state. At level 16 with a row for 17 the sides read
    // 16 and 17; at the highest level the left one is empty and the right one shows the level
    // reached.
    this.__fontNext.text = isWorn ? format(T.level, next ? level + 1 : level) : '';
    this.__txtNext.text = isWorn ? lineOf(next ?? now, position) : '';
    showGrowth(this, canGoOn ? valueOf(next, position) - valueOf(now, position) : undefined);
    // A next level may cost one or two things. With a single cost the second field gets undefined,
    // and the first is moved from x 490 to 566.
    const price = canGoOn ? costs(next) : [];
    this.__imgRender.showCost(price[0]);
    this.__imgRender1.showCost(price[1]);
    this.__imgRender.x = price[1] ? 490 : 566;
    this.__warning.visible = isWorn && bless.can(position);
    this.__warning1.visible = isWorn && forgeModule.canCloseTen(position);
    // Uses the visibility set two lines above, so it has to come after it.
    showReady(this.__btnAuto, this.__warning.visible);
    const suit = getSuitLevInfo();
    this.__btnTips1.gray = !suit;
    this.__btnTips1.label = format(T.suit, suit ? suit.id % 100 : '');
    this.fillGrade();
  }

  // ---- blessings, five to a grade

  private fillGrade(): void {
    const { piece, position } = this.slots;
    // A full grade gives way to the following one at once: level 4 is in grade 0, level 5 already
    // in grade 1.
    const level = bless2.level(position);
    const grade = Math.floor(level / GRADE);
    this.__txtGrade.text = piece ? `${format(T.blessed, level)} · ${T.grades[grade] ?? ''}` : '';
    const { atk = 0, def = 0, life = 0 } = bless2.row(position) ?? {};
    // At level 0 no gains are written, rather than a row of zeros.
    this.__txtGain.text = piece && level ? `Công +${digits(atk)}   Thủ +${digits(def)}   HP +${digits(life)}` : '';
    this.__btnBless.visible = piece !== undefined && bless2.row(position, 1) !== undefined;
    this.__warning2.visible = piece !== undefined && bless2.can(position);
    for (let i = 1; i <= GRADE; i++) {
      const [cell, text] = [this[`__icon${i as 1}`], this[`__lev${i as 1}`]];
      // At level 7 the five cells stand for levels 6 to 10: 6 and 7 are green, 8 to 10 grey.
      // openLevel must use the same sum, or a press would open another level than the cell shows.
      const shown = GRADE * grade + i;
      const row = bless2.step.rows.row(bless2.step.key(position, shown));
      cell.visible = text.visible = piece !== undefined && row !== undefined;
      // Past the end of the table there is no row; the cell has just been hidden and has nothing
      // to fill.
      if (!row) continue;
      // The icon is the first item that the level costs, not something it gives; its amount is
      // fixed at 1.
      cell.showItem(Item.fromTypeId(costs(row)[0]?.item ?? 0), { amount: 1, notClickTips: true });
      cell.icon.gray = shown > level;
      text.text = format(T.level, shown);
      text.color = shown <= level ? '#6bff1b' : '#838375';
    }
  }

  private openLevel(place: number): void {
    const { piece, position } = this.slots;
    // The third cell at level 7 opens 5 x 1 + 3 = 8.
    const showLev = GRADE * Math.floor(bless2.level(position) / GRADE) + place;
    if (piece) Common.dlgMgr.openByName('forge', 'ForgeBlessNeedDialog', { item: piece, showLev });
  }
}

/**
 * Builds the tip with the reached suit in green and the one after it in grey. With none reached, a
 * fixed text stands before the first suit; after the last, the grey part is left out.
 */
function suitText(): string {
  const reached = getSuitLevInfo();
  const all = forgeSuits.rows();
  // indexOf compares by identity, so the reached suit must be one of the table's own row objects.
  // For a copy it would give -1, and the first suit would be shown as next.
  const next = reached ? all[all.indexOf(reached) + 1] : all[0];
  // needlev packs two levels into one number: 1510 would read as lowest 10 and highest 15.
  const about = (suit: (typeof all)[number], color: string): string => [
    `<font color='${color}'>${format(T.suit, suit.id % 100)}</font>`,
    format(T.suitNeed, (suit.needlev ?? 0) % 100, Math.floor((suit.needlev ?? 0) / 100), getBlessLevNum(suit.needlev ?? 0), suit.neednum),
    ...suitGains(suit).map(ProfileConst.gainText),
  ].join('<br/>');
  return [reached ? about(reached, '#6bff1b') : T.noSuit, ...(next ? [about(next, '#838375')] : [])].join('<br/><br/>');
}

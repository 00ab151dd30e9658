/*
 * Draws the card handbook: tabs by type, the cards of the chosen type, and a panel for the chosen
 * card. Choosing a tab fills the card list and chooses its first card, which in turn draws the
 * panel. `updateAll` refreshes the marks in both lists and the total power, while `showChosen`
 * draws the panel alone. A press on the button goes to `module.raise`, which decides whether to
 * ask the server or to tell what is lacking; nothing here changes a star itself.
 */
import { assign } from '#engine/assign';
import type { Clip } from '#engine/Clip';
import { Events } from '#engine/Events';
import { gainsOf } from '#game/data/gains';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { broughtBy, madeUp } from '#game/looks/collection';
import { attributesOf, showPower, tellGrowth } from '#game/looks/ui/lookParts';
import { costs, heldAmount, heldColor } from '#game/shop/costs';
import { numbered } from '#game/ui/numbered';
import { PageTabRender } from '#game/ui/HubTabRender';
import { MountcardRenderUI } from '#layouts/mountseacard/MountcardRenderUI';
import { MountSeaCardViewUI } from '#layouts/mountseacard/MountSeaCardViewUI';
import { type Card, type CardStar, cardTypes, handbook, isopenbyTyep, nextStar, showstar, starColours, starPictures } from '../cards';
import { module } from '../MountSeaCardModule';

const { cards } = module;
const pictureOf = ({ picture }: Card): string => `mountcardhead/${picture}.png`;
const frameOf = ({ color = 0 }: Card): string => `itembg/icon_bg_${color}.png`;

/** Five stars are a tier, which has a colour of its own; the last one stays. */
const tierOf = (star: number): number => Math.min(starPictures.length - 1, Math.floor(Math.max(0, star - 1) / showstar));

/** Lights so many of five stars, in the colour of their tier. */
function light(stars: readonly Clip[], star: number): void {
  // Star 10 gives (9 % 5) + 1 = 5 lit in tier 1, star 11 gives 1 lit in tier 2. Star 0 stays 0,
  // which the formula alone would not give.
  const lit = star && ((star - 1) % showstar) + 1;
  stars.forEach((clip, i) => assign(clip, { skin: starPictures[tierOf(star)], index: i < lit ? 1 : 0 }));
}

export class MountCardRender extends MountcardRenderUI<Card> {
  override draw(): void {
    super.draw();
    const card = this.dataSource;
    const own = cards.own(card.id);
    // Having no next star is not enough: a card must also be owned to count as being at its top.
    const isTop = own !== undefined && !cards.next(card.id);
    this.__bg.skin = frameOf(card);
    this.__imghead.skin = pictureOf(card);
    this.__imggray.visible = !own;
    this.__name.innerHTML = Logics.itemLogic.colorString(card.name, card.color ?? 0);
    // `totals` is read for owned cards alone; for the others the text is emptied, so that nothing
    // stays from the card drawn here before.
    this.__clipfight.text = own ? String(cards.totals[card.id].fightPower) : '';
    this.__labLifeUp.visible = !own;
    this.__imgmax.visible = isTop;
    const stars = numbered<Clip>(this, '__star');
    // At the top the picture for the maximum takes the place of the five stars.
    for (const star of stars) star.visible = own !== undefined && !isTop;
    light(stars, own?.star ?? 0);
    this.__starclip.innerHTML = own ? Logics.itemLogic.colorString(String(own.star), starColours[tierOf(own.star)]) : '';
    this.__btnwarn2.visible = cards.canRaise(card.id);
  }
}

/** The cards type by type, and what the chosen one costs and brings. */
export class MountcardView extends MountSeaCardViewUI {
  private readonly types = this.__fabaolist.of(PageTabRender, 'selectable');
  private readonly list = this.__listcard.of(MountCardRender, 'selectable');
  /**
   * No card is chosen yet; `showChosen` leaves without drawing when the id has no row.
   */
  private chosen = 0;

  protected override onEnable(): void {
    super.onEnable();
    const waits = (type: number): boolean => cards.ready().some((card) => handbook.rows.row(card)?.type === type);
    // The tabs are fixed here. A type that opens by level while the page is shown gets its tab
    // when the page is enabled again.
    const shown = cardTypes.rows().filter(({ id }) => isopenbyTyep(id));
    // Tab and type are matched by index, so `shown` must keep the order of `types.array`. Both
    // handlers are set before the first choice is made below.
    this.types.selectHandler = (index: number) => this.open(shown[index].id);
    this.list.selectHandler = (index: number) => this.choose(this.list.array[index].id);
    // The dot is a function, so that it asks anew which cards are ready and does not keep the
    // answer from when the page was enabled.
    this.types.array = shown.map(({ id, name }) => ({ name, dot: () => waits(id) }));
    this.types.chooseAnew(0);
    this.whileShown(() => { for (const list of [this.types, this.list]) list.release(); });
    this.__checkBox.selected = false;
    this.hear(this.__checkBox, Events.change, () => this.keepDrawn(this.showChosen));
    // Card and tick are read at the press. A tick that is left while the box is hidden counts for
    // nothing, because `module.raise` also wants a replacement item above 0.
    this.onClick(this.__btnautosj, () => module.raise(this.chosen, this.__checkBox.selected));
    this.keepDrawn(this.updateAll);
  }

  /**
   * The choice is made anew after the list is filled, so that the chosen card belongs to the type
   * now shown.
   */
  private open(type: number): void {
    this.list.array = cards.listed().filter((card) => card.type === type);
    this.list.chooseAnew(0);
  }

  private choose(card: number): void {
    this.chosen = card;
    this.keepDrawn(this.showChosen);
  }

  /**
   * Leaves the panel of the chosen card to `showChosen`, which is kept drawn separately.
   */
  private updateAll(): void {
    // What they show is read here, so that the page hears of it.
    for (const { id } of this.list.array) cards.canRaise(id);
    this.types.refresh();
    this.list.refresh();
    showPower(this.__clipfight, cards.total.fightPower, this.__powerWords);
  }

  private showChosen(): void {
    const card = handbook.rows.row(this.chosen);
    if (!card) return;
    const own = cards.own(card.id);
    // For a card that is not had this is star 0, so the same panel serves for getting it and for
    // raising it.
    const next = nextStar(card.id, own);
    this.__bg.skin = frameOf(card);
    this.__imghead.skin = pictureOf(card);
    this.__imghead.gray = !own;
    this.__name.innerHTML = `${Logics.itemLogic.colorString(card.name, card.color ?? 0)}${own ? ` · ${own.star} Sao` : ''}`;
    // A card that is not had brings nothing yet, and at the top no gain is handed on.
    const now = own ? broughtBy(handbook, card.id, own.star) : [];
    const [values, gains] = [[this.__labAtk, this.__labDef, this.__labLife], [this.__labAtkUp, this.__labDefUp, this.__labLifeUp]];
    tellGrowth({ values, gains }, attributesOf(now), next && attributesOf(gainsOf(next)));
    const [price] = costs(next);
    // Without a price the item is hidden, though it is still given the undefined price.
    this.__item.visible = price !== undefined;
    this.__item.showCost(price);
    this.showReplacement(next);
    this.__imgmax.visible = !next;
    this.__btnautosj.visible = next !== undefined;
    this.__btnautosj.label = own ? 'Tăng Sao' : 'Kích Hoạt';
    this.__btnwarn.visible = cards.canRaise(card.id);
  }

  /** What can stand for the stones that are missing. */
  private showReplacement(next: CardStar | undefined): void {
    // 0 stands for no replacement, both at the top and where the row names none; box and label are
    // then hidden.
    const { replaceitem = 0 } = next ?? {};
    // This counts replacement items, not stones. With 4 held of 6 the label ends in 4/6; when none
    // are needed the count is left out.
    const missing = madeUp(next, heldAmount)?.find(({ item }) => item === replaceitem)?.num ?? 0;
    const held = heldAmount(replaceitem);
    const count = missing ? `: <font color='${heldColor(held, missing)}'>${held}/${missing}</font>` : '';
    this.__checkBox.visible = this.__labCheck.visible = replaceitem > 0;
    this.__labCheck.innerHTML = `Dùng ${itemTypes.row(replaceitem)?.name ?? ''} bù phần thiếu${count}`;
  }
}

import { assign } from '#engine/assign';
import { Ease } from '#engine/Ease';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { leftUntil } from '#game/activity/timeLeft';
import { Common } from '#game/Common';
import { canDraw, costOfDraws, draw, drawsToGo, type Hunt } from '#game/draws/Hunt';
import { type Winner, winners } from '#game/draws/winners';
import { XunBaoStringTable } from '#game/draws/XunBaoStringTable';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemUtils } from '#game/items/ItemUtils';
import { Logics } from '#game/Logics';
import { Showcase } from '#game/looks/Showcase';
import { closeQuestion, openShared } from '#game/module/screens';
import { once } from '#game/net/once';
import { can } from '#game/shop/costs';
import { isBetterPiece } from '#game/ui/cell/showRewards';
import { glints } from '#game/ui/glints';
import { RenderData } from '#game/ui/RenderData';
import { showInstead } from '#game/ui/showInstead';
import { CommonLuckyRender } from '#game/ui/CommonLuckyRender';
import { StringUtils } from '#game/utils/StringUtils';
import type { ItemList } from '#game/ui/ItemList';
import { HuntViewUI } from '#layouts/common/HuntViewUI';
import { HuntPackDialog } from './HuntPackDialog';
import { showDraws, placeWinners } from './drawPanel';

const DRAWS = [1, 10] as const;
/** So high may the picture of a level be. */
const POOL = 32;
const EFFECT_MS = 1600;
const STEP_MS = 70;
/** The chest trembles by so many degrees, and is open for so long before the draw is made. */
const TREMBLES = 4;
const BURST_MS = 350;
/** The light stands around a cell. */
const RIM = 10;

/** The best prize of some stands in the middle, in place of the chest. */
const FIGURE = { x: 356, y: 316, size: 1 };

/** The player's choice holds for all hunts, until he closes the game. */
let isSkipped = false;

/** The page of any lucky draw, of an activity or of its own: it shows what the hunt says, and follows that by itself. */
export class HuntView extends HuntViewUI {
  private readonly cells = [
    this.__item1, this.__item2, this.__item3, this.__item4, this.__item5, this.__item6, this.__item7,
    this.__item8, this.__item9, this.__item10, this.__item11, this.__item12, this.__item13, this.__item14,
  ];
  private readonly ring = ringOf(this.cells);
  private readonly asideX = this.__btnRaise.x;
  /** The cells of the prizes, in their order. */
  protected shown: readonly Sprite[] = [];
  private showcase: Showcase | undefined;
  private best: Sprite | undefined;
  /** Whose winners and store have been asked for. */
  private asked: CommonActivityMainData | undefined;

  protected get isSkipped(): boolean {
    return isSkipped;
  }

  protected get hunt(): Hunt {
    return this.data.content.hunt!(this.data);
  }

  protected override onEnable(): void {
    this.showcase = Showcase.on(this, this.scene3D, FIGURE);
    this.whileShown(() => this.showcase?.clear());
    this.asked = undefined;
    super.onEnable();
    this.setButtons(true);
    this.__light.visible = this.__btnPoints.visible = this.__burst.visible = false;
    this.__chest.index = 0;
    this.__iscont.selected = isSkipped;
    this.hear(this.__iscont, Events.change, (isOn: boolean) => { isSkipped = isOn; });
    this.every(1000, this.showTime);
    this.whileShown(glints(this.__glint, () => (this.__light.visible ? [] : [this.__chest, this.best])));
    this.onClick(this.__btn, () => this.draw(DRAWS[0]));
    this.onClick(this.__btnten, () => this.draw(DRAWS[1]));
    this.onClick(this.__bagbtn, () => openShared('HuntPackDialog', this.hunt));
    this.onClick(this.__btnRaise, () => {
      const { raising } = this.hunt;
      if (raising && can(raising.refusal, 'tell')) once(() => raising.raise());
    });
    this.onClick(this.__probability, () => showOdds(this.hunt));
    this.whileShown(() => {
      this.__list.release();
      this.__listMine.release();
      closeQuestion();
      // So does what shows its prizes.
      Common.dlgMgr.close(HuntPackDialog);
    });
  }

  override updateAll(): void {
    // Hunts of one window share the page.
    if (this.asked !== this.data) {
      this.asked = this.data;
      this.hunt.askWinners?.();
      this.hunt.store?.query();
    }
    this.keepDrawn(this.fill);
  }

  /** Some hunts are always there. */
  private showTime(): void {
    const { endTime } = this.hunt;
    this.__time.text = endTime ? leftUntil(endTime) : '';
    this.__boxTime.visible = this.__time.text !== '';
  }

  protected draw(count: number): void {
    draw(this.hunt, count, (send) => this.play(send));
  }

  /** A light runs over the prizes, the chest bursts open, then the draw is asked for. A closed window asks for nothing. */
  protected play(send: () => void): void {
    if (isSkipped) return send();
    const { shown } = this;
    const lasts = this.hunt.paidEffectMs ?? EFFECT_MS;
    let at = Math.floor(Math.random() * shown.length);
    this.__chest.index = 0;
    this.after(lasts - BURST_MS, this.burst);
    this.setButtons(false);
    this.__light.visible = true;
    const end = this.every(STEP_MS, () => {
      this.lightUp(shown[at++ % shown.length]);
      this.__chest.rotation = this.__chest.index ? 0 : at % 2 ? TREMBLES : -TREMBLES;
    });
    this.after(lasts, () => {
      end();
      this.__light.visible = false;
      this.setButtons(true);
      send();
    });
  }

  private burst(): void {
    const { __burst: light, __chest: chest } = this;
    if (!chest.visible) return;
    chest.index = 1;
    chest.rotation = 0;
    light.visible = true;
    assign(light, { scale: 0.2, alpha: 1, rotation: 0 });
    this.tween(light, { scaleX: 1, scaleY: 1, rotation: 30 }, BURST_MS, Ease.quadOut, () => this.tween(light, { alpha: 0, rotation: 60 }, 2 * BURST_MS));
  }

  protected lightUp(cell: Sprite | undefined): void {
    if (cell) this.__light.pos(cell.x - RIM, cell.y - RIM);
  }

  protected fill(): void {
    const { hunt } = this;
    const { scene = 'treasury', key, keys = 1, isQuiet, store, lists, raising, pool, poolSkin, figure, tellsAmounts, isOwnFromFirst } = hunt;
    const prizes = hunt.prizes();
    this.__scene.skin = `scene/${scene}.jpg`;
    for (const cell of this.cells) cell.visible = false;
    let finest = -1;
    this.shown = prizes.slice(0, this.cells.length).map((prize, i, { length }) => {
      const cell = this.cells[i];
      cell.visible = true;
      // However few there are, they stand all around.
      const turn = (2 * Math.PI * i) / length;
      cell.pos(this.ring.x + this.ring.wide * Math.sin(turn), this.ring.y - this.ring.high * Math.cos(turn));
      const item = Item.fromTypeId(prize.item, prize.num);
      cell.showItem(item, { isShowUpTag: isBetterPiece(item) });
      if (item.color > finest) [finest, this.best] = [item.color, cell];
      return cell;
    });
    [this.__needitem1, this.__needitem2].forEach((cost, i) => cost.showCost(costOfDraws(hunt, DRAWS[i])));
    const [hasOne, hasTen] = DRAWS.map((count) => Logics.itemLogic.itemPack.countOf(key) >= count * keys);
    this.__tisp.visible = !isQuiet && hasOne;
    this.__tispten.visible = !isQuiet && hasTen;
    showDraws(this, canDraw(hunt, 1), canDraw(hunt, 10));
    this.__chest.visible = !figure || !this.scene3D;
    this.showcase?.keep(figure);
    const all = lists ? winners(lists[1]) : [];
    showWinners(this.__list, all, tellsAmounts);
    // Where the server keeps no list of their own, players find themselves among the others.
    const mine = lists?.[0] ? winners(lists[0]) : all.filter(({ id }) => id === Game.player.id);
    showWinners(this.__listMine, isOwnFromFirst ? mine.toReversed() : mine, tellsAmounts);
    placeWinners(this, { all: all.length, own: mine.length });
    this.__bagbtn.visible = store !== undefined;
    this.__dotBag.visible = (store?.count ?? 0) > 0;
    this.__probability.visible = hunt.odds !== undefined || prizes.some(({ rate }) => rate);
    const left = drawsToGo(hunt);
    this.__txtLeft.innerHTML = left.length ? StringUtils.format(XunBaoStringTable[left.length > 1 ? 'LEFT_TWICE' : 'LEFT'], ...left) : '';
    const first = raising?.comesFirst ?? false;
    for (const part of [this.__btn, this.__btnten, this.__needitem1, this.__needitem2]) part.visible = !first;
    // Where the pool need not be raised yet, the button stands beside the draws.
    this.__btnRaise.visible = first || (raising !== undefined && can(raising.refusal));
    this.__btnRaise.x = first ? this.ring.x + (this.cells[0].width - this.__btnRaise.width) / 2 : this.asideX;
    this.__txtPool.innerHTML = pool ? [StringUtils.format(XunBaoStringTable.POOL, pool), raising?.words].filter(Boolean).join(' · ') : '';
    this.__txtPool.visible = true;
    // What the next level asks for stays where it is.
    showInstead(this.__imgPool, poolSkin, raising?.words ? this.__boxPool : this.__txtPool, POOL);
  }

  protected setButtons(isOn: boolean): void {
    this.__btn.disabled = this.__btnten.disabled = !isOn;
  }
}

/** What a hunt tells of its chances. */
export function showOdds(hunt: Hunt): void {
  const prizes = hunt.prizes().filter(({ rate }) => rate);
  const odds = hunt.odds ?? prizes.map(({ item, num, rate }) => [`${ItemUtils.getItemColorName(item)} x${num}`, `${rate}%`] as const);
  openShared('CommonDivinationGaiLvDialog', [odds.map(([name]) => name), odds.map(([, rate]) => rate.replace('.', ','))]);
}

export function showWinners(list: ItemList, shown: readonly Winner[], tellsAmounts = false): void {
  list.of(CommonLuckyRender).array = shown.map((data) => assign(new RenderData(), { data, param1: tellsAmounts }));
}

/** The oval on which the layout has put so many cells, the first one at the top. */
function ringOf(cells: readonly Sprite[]): { x: number; y: number; wide: number; high: number } {
  const [{ x, y }] = cells;
  const high = (cells[cells.length / 2].y - y) / 2;
  return { x, y: y + high, wide: Math.max(...cells.map((cell) => cell.x)) - x, high };
}

import { assign } from '#engine/assign';
import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import { claim, isReady, type Offer, priceNow } from '#game/activity/claim';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import type { Line, Part } from '#game/activity/contentTypes';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import type { Reward } from '#game/items/rewards';
import { can } from '#game/shop/costs';
import { isFirst, lookOf } from '#game/ui/buttonLooks';
import { showInRow } from '#game/ui/cell/showRewards';
import { ifThere, showInstead } from '#game/ui/showInstead';
import { itemName } from '#game/ui/tips/item/heads';
import { MessageUtils } from '#game/utils/MessageUtils';
import { decimal, digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ActivityRowRenderUI } from '#layouts/activity/ActivityRowRenderUI';

const { ROW } = ActivitiesStringTable;
const GROUNDS = { usual: 'common/img_ggdk_row.png', ready: 'common/img_ggdk_row2.png', next: 'common/img_ggdk_row3.png' };
const WORDS_ALONE = { skin: '', labelColors: '#a89f8c,#d8ccb4,#a89f8c' };
/**
 * Gold is what is given now: beside it a price is quiet, and what can only be waited for no more than words. What is not `isLoud` leaves the
 * gold to another one.
 */
export function buttonLook(offer: Offer, isLoud = true): object {
  if (!isLoud) return lookOf('quiet', 'm');
  if (isReady(offer) || (offer.money && can(offer.refusal))) return lookOf(isSold(offer) ? 'jade' : 'gold', 'm');
  return isAwaited(offer) ? WORDS_ALONE : lookOf('quiet', 'm');
}

const isSold = (offer: Offer): boolean => Boolean(offer.money || (priceNow(offer) ?? offer.price)?.length);
/** Whether nothing but time or deeds brings it. */
export const isAwaited = (offer: Offer): boolean =>
  !isReady(offer) && !isSold(offer) && !offer.leads && !(offer.label && typeof offer.refusal !== 'string');
const TAKEN = 0.35;
/** What can only be waited for steps back behind what is next. */
export const LATER = 0.6;
/** Names of items are long; they are written smaller. */
const [LONG, USUAL, SMALL] = [9, 20, 14];
export const HEIGHT = 88;
const WIDTH = 960;
const ONE_LINE = 30;
const USE = "<br/><font size='14' color='#d8ccb4'>%1</font>";
const [WORDS_Y, PROGRESS_Y] = [12, 50];
/** So high may words be that a publisher has as a picture. */
export const TITLE = 40;
/** Beside the lines, where there are more than fit. */
const SCROLL_BAR = 30;
/** An item, what lies between two, and the room from which on its name stands beside it, and what it is for. */
const [CELL, GAP, NAMED, TOLD] = [64, 8, 160, 240];

interface Lines {
  width: number;
  height: number;
  /** By so much each line is higher than usual. */
  spaceY: number;
  array: readonly unknown[];
}

/** By how much lines are shorter than usual, in narrow places; where their list needs no bar they are longer. */
export const lessIn = ({ width, height, array }: Lines): number => WIDTH + (array.length * HEIGHT > height ? SCROLL_BAR : 0) - width;

/** Where the things of a line stand, which share its middle; where the line is shorter by `less`, they have less room. */
export const partPlace = (place: number, count: number, less = 0): { x: number; width: number } => ({
  x: 285 + (place * (505 - less)) / count,
  width: (505 - less) / count,
});

/** Money is told to its hundredths. */
const counted = (value: number): string => (Number.isInteger(value) ? digits(value) : decimal(Math.round(100 * value) / 100));

const isFree = (part: Part): boolean => isWaiting(part) && !priceNow(part)?.length;
/** Whether some of it waits and costs nothing. */
export const isGiven = ({ parts }: Line): boolean => parts.some(isFree);

/** What its button takes or buys. */
function nextOf({ parts }: Line): (Part & Offer) | undefined {
  const open = parts.filter((part) => part.send !== undefined && !part.isGone) as (Part & Offer)[];
  return open.find(isFree) ?? open.find(isWaiting) ?? open.find(({ isLocked }) => !isLocked) ?? open[0];
}

/** Whether it is a goal that is still ahead. */
export function isAhead(line: Line): boolean {
  const next = nextOf(line);
  return next !== undefined && !next.isMissed && !isReady(next) && !isSold(next);
}

/** One line of things to be had: its words, how far the player is, what it brings, and the button. What is taken steps back. */
export class ActivityRowRender extends ActivityRowRenderUI<Line> {
  private readonly lists = [this.__listAward, this.__list2, this.__list3];
  private readonly names = [this.__name1, this.__name2];
  private readonly wordsWidth = this.__labDesc.width;
  /** What `lessIn` told last, and how much higher it is than usual. */
  private less = 0;
  private more = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, this.take);
  }

  override draw(): void {
    super.draw();
    this.fit();
    const { words, parts, calls = true, isQuiet, skins } = this.dataSource;
    const isGone = parts.length > 0 && parts.every((part) => part.isGone ?? !part.send);
    const waits = parts.some(isWaiting);
    // Where nothing is given, the words have its room.
    this.__labDesc.width = parts.some(({ items }) => items.length) ? this.wordsWidth : this.__btn.x - this.__labDesc.x - 2 * GAP;
    this.__labDesc.innerHTML = words;
    // Two lines of words make room for what stands below them.
    const aside = this.__labDesc.contextHeight > ONE_LINE ? 5 : 0;
    const isAlone = this.dataSource.target === undefined && !this.dataSource.note;
    const down = this.more / 2;
    this.__labDesc.y = down + (isAlone ? (HEIGHT - this.__labDesc.contextHeight) / 2 : WORDS_Y - aside);
    showInstead(this.__imgTitle, skins?.title, this.__labDesc, TITLE, 0);
    this.__imgTag.skin = ifThere(skins?.tag);
    this.__progressTrack.y = down + PROGRESS_Y + aside;
    this.__progress.y = this.__progressTrack.y + 7;
    this.__labProgress.y = this.__progressTrack.y + 5;
    this.lists.forEach((list, i) => this.showPart(list, parts[i], i));
    this.showProgress();
    const state = this.state();
    this.__bg.skin = ifThere(skins?.ground) || GROUNDS[state];
    this.__imgHasGain.visible = isGone;
    const next = nextOf(this.dataSource);
    this.__btn.visible = !isGone && next !== undefined;
    const { target = Infinity, value = 0 } = this.dataSource;
    const label = next ? buttonText(next, value >= target) : '';
    const isLoud = !waits || !next || Boolean(priceNow(next)?.length) || (!isQuiet && isFirst(this, isGiven));
    // One way on is enough: the next goal's.
    const isLater = next !== undefined && state === 'usual' && (isAwaited(next) || (next.leads !== undefined && !isReady(next)));
    assign(this.__btn, next && (isLater ? WORDS_ALONE : buttonLook(next, isLoud)), { label, labelSize: label.length > LONG ? SMALL : USUAL });
    // The same dots as on the tab.
    this.__imgwarning.visible = waits && calls;
    for (const part of [this.__labDesc, this.__progress, this.__progressTrack, this.__labProgress, this.__btn, ...this.names])
      part.alpha = isGone || isLater ? LATER : 1;
    if (isLater) for (const list of this.lists) list.alpha = LATER;
  }

  /** All that waits and costs nothing; else the one thing that the button names, or why it cannot be had. */
  private take(): void {
    const free = this.dataSource.parts.filter(isFree) as Offer[];
    const next = nextOf(this.dataSource);
    for (const part of free.length ? free : next ? [next] : []) claim(part);
  }

  /** What can be taken stands out; where nothing can, the next goal does. */
  private state(): keyof typeof GROUNDS {
    if (isGiven(this.dataSource)) return 'ready';
    return isAhead(this.dataSource) && isFirst(this, isGiven) && isFirst(this, isAhead) ? 'next' : 'usual';
  }

  private fit(): void {
    const lines = this.owner as unknown as Lines | null;
    const less = lines ? lessIn(lines) : 0;
    const { spaceY: more = 0 } = lines ?? {};
    this.__bg.height += more - this.more;
    for (const part of [this.__btn, this.__imgHasGain, ...this.lists, ...this.names]) part.y += (more - this.more) / 2;
    this.more = more;
    const change = less - this.less;
    if (!change) return;
    this.less = less;
    this.width -= change;
    this.__bg.width -= change;
    for (const part of [this.__btn, this.__imgHasGain]) part.x -= change;
  }

  private showPart(list: ActivityRowRender['__listAward'], part: Part | undefined, place: number): void {
    const count = this.dataSource.parts.length;
    const { x, width } = partPlace(place, count, this.less);
    if (place === 0) this.showNames(list, count === 1 ? part?.items ?? [] : [], x, width);
    // Several things side by side have smaller cells.
    showInRow(list, part?.items ?? [], width, count > (this.less > 0 ? 1 : 2) ? 0.75 : 1);
    assign(list, { x, alpha: part?.isGone ? TAKEN : part?.isLocked ? 0.6 : 1 });
  }

  /** Few things that have the whole line share it, each with its name beside it; a single one says what it is for. */
  private showNames(list: ActivityRowRender['__listAward'], items: readonly Reward[], x: number, width: number): void {
    const room = width / (items.length || 1);
    const areNamed = items.length > 0 && items.length <= this.names.length && room >= NAMED;
    list.spaceX = areNamed ? room - CELL : GAP;
    this.names.forEach((name, i) => {
      name.visible = areNamed && i < items.length;
      if (!name.visible) return;
      assign(name, { x: x + i * room + CELL + GAP, width: room - CELL - 2 * GAP });
      const item = Item.fromTypeId(items[i].item);
      const use = items.length > 1 || room < TOLD ? '' : MessageUtils.formatString(item.desc);
      name.innerHTML = itemName(item) + (use && StringUtils.format(USE, use));
    });
  }

  /** How much of the target is reached; of what is bought, how often it can still be had. */
  private showProgress(): void {
    const { target, value = 0, note = '' } = this.dataSource;
    this.__progress.visible = this.__progressTrack.visible = target !== undefined;
    // Only over a bar it needs an edge.
    assign(this.__labProgress, target === undefined ? { align: 'left', stroke: 0 } : { align: 'center', stroke: 2 });
    this.__labProgress.innerHTML = note;
    if (target === undefined) return;
    const reached = Math.min(target, Math.max(0, value));
    this.__progress.value = reached / target;
    this.__labProgress.text = `${counted(reached)} / ${counted(target)}`;
  }
}

/** What a button says that takes or buys something. Where all that the bar tells is reached, something else is missing. */
export function buttonText(offer: Offer & Pick<Part, 'isLocked'>, isReached = false): string {
  if (offer.label) return offer.label;
  if (offer.money) return StringUtils.format(ROW.money, offer.money.amount);
  const [cost] = priceNow(offer) ?? offer.price ?? [];
  if (cost?.item === ItemResource.SPECIAL_EMONEY) return StringUtils.format(ROW.buy, digits(cost.num));
  if (cost) return `${cost.num} ${Item.fromTypeId(cost.item).name}`;
  if (offer.refusal === undefined) return ROW.claim;
  if (offer.leads) return ROW.go;
  if (offer.isLocked) return ROW.noPass;
  return isReached ? ROW.notNow : ROW.notYet;
}

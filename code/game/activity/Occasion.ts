import { type Reward, rewardsOf } from '#game/items/rewards';
import type { MoneyOffer } from '#game/recharge/moneyOffer';
import { cellsFor, isWaiting, NOT_REACHED } from './CommonActivityRewardData';
import { CommonActivityMainData } from './CommonActivityMainData';
import type { Content, Line, Page, Part } from './contentTypes';

/** What a feature offers by itself: it has a page like any activity. */
interface Offering extends Page, Partial<Pick<CommonActivityMainData, 'name' | 'sort' | 'stamp' | 'infotype' | 'infomodel' | 'timetype' | 'param1'>> {
  fun: number;
  /** A function where it tells values that change. */
  desc?: string | (() => string);
  /** Tells several of one function apart. */
  id?: number;
}

/**
 * Offers or goals of a feature that keeps their rows, answers and times itself. Icon, countdown, dot, `claim` and the pages of
 * events take them like any activity. A feature's module lists them as `occasions`; of its own state they are told by `dataChanged`.
 *
 *     override readonly occasions = [new Occasion({
 *       fun: GameFunNumber.EXPPEARLS, name: 'Châu EXP', window: () => this.times,
 *       lines: () => pearls.rows().map(({ id, items, need }) => goal({ words: `Dùng ${need} viên`, have: this.used, need, prize: items, isTaken: this.has(id), take: () => this.proxy.take(id) })),
 *     })];
 */
export class Occasion extends CommonActivityMainData {
  readonly #content: Content;
  #isStale = false;

  constructor({ fun, id = fun, name = '', desc = '', sort = -1, stamp = '', infotype = 0, infomodel = '', timetype = 0, param1 = '', ...words }: Offering) {
    super(id);
    // Without times of its own it stands as long as its function is open.
    this.#content = { window: () => ALWAYS, ...words };
    Object.defineProperty(this, 'desc', typeof desc === 'function' ? { get: desc } : { value: desc, writable: true });
    this.fun = fun;
    this.name = name;
    this.sort = sort;
    this.stamp = stamp;
    this.infotype = infotype;
    this.infomodel = infomodel;
    this.timetype = timetype;
    this.param1 = param1;
  }

  /** Several of a function share the place where they happen. */
  override get pictureId(): number {
    return this.fun;
  }

  override get content(): Content {
    return this.#content;
  }

  /** Its feature asks, and knows what was told. */
  override queryInfo(): void {}
  override get isUntold(): boolean { return false; }

  /** Something is another one now that the feature keeps, or that the lines have read: they are counted and drawn again, once for a burst. */
  override dataChanged(): void {
    this.#isStale = true;
    super.dataChanged();
  }

  override checkRewardCanGain(): void {
    super.checkRewardCanGain();
    if (!this.#isStale) return;
    this.#isStale = false;
    this.dispatchChangeEvent();
  }
}

const ALWAYS = { startTime: 0, endTime: Infinity };

/** Something that is counted, and what it brings once when it has come so far. */
export interface Goal extends Omit<Part, 'items' | 'send' | 'isGone'> {
  words: string;
  have: number;
  need: number;
  prize: string | readonly Reward[];
  isTaken: boolean;
  take(): void;
}

export function goal({ words, have, need, prize, isTaken, take, ...more }: Goal): Line {
  const items = typeof prize === 'string' ? rewardsOf(prize) : prize;
  const part = { items, cells: cellsFor(items), isGone: isTaken, refusal: have >= need ? undefined : NOT_REACHED, send: take, ...more };
  // Yes or no has no bar.
  return { words, parts: [part], ...(need > 1 && { value: have, target: need }) };
}

/** An offer for real money as a line of such a page. */
export const moneyLine = ({ title, limit, items, ...offer }: MoneyOffer, words = title): Line => ({
  words,
  note: limit,
  parts: [{ ...offer, items: rewardsOf(items) }],
});

/** What can be had first, then what is still open, and last what was taken. */
export const waitingFirst = (lines: readonly Line[]): readonly Line[] => [...lines.filter(waits), ...takenLast(lines.filter((line) => !waits(line)))];

/** What was taken stands behind all else. */
export const takenLast = (lines: readonly Line[]): readonly Line[] => [...lines.filter((line) => !isTaken(line)), ...lines.filter(isTaken)];

/** The last two that were taken, then what is open, and the others that were taken behind it. */
export function lastTakenFirst(lines: readonly Line[]): readonly Line[] {
  const taken = lines.filter(isTaken);
  return [...taken.slice(-2), ...lines.filter((line) => !isTaken(line)), ...taken.slice(0, -2)];
}

const waits = ({ parts }: Line): boolean => parts.some(isWaiting);
/** What belongs to a pass that was not bought is not missed. */
export const isTaken = ({ parts }: Line): boolean => parts.every(({ isGone, isLocked }) => isGone || isLocked);

import { type Reward, rewardsOf, summed } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { openShared } from '#game/module/screens';
import { once } from '#game/net/once';
import { can } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import type { Offer } from './claim';
import { cellsFor } from './CommonActivityRewardData';
import type { Content, Step } from './contentTypes';

/** Heads of the two columns of every pass. */
export const PASS_HEADS = ['Miễn phí', 'Chiến Lệnh'];
export const NO_PASS = 'Cần mua Chiến Lệnh để nhận phần này';
const [GONE, BELOW, NOTHING] = ['Quà này đã nhận', 'Chưa đạt bậc của phần quà này', 'Chưa có quà để nhận'];

/** A level of a pass that a feature keeps itself: what it asks for, its free gift and that of the pass. */
export interface PassLevel {
  /** From 1; at most 30. */
  level: number;
  need: number;
  gifts: readonly [free: string, paid: string];
}

/** How far somebody is with a pass: what its levels ask for, whether he has bought it, and a bit for each gift taken. */
export interface PassState {
  value: number;
  isBought: boolean;
  taken: [free: number, paid: number];
}

const TRACKS = [0, 1] as const;
export type Track = (typeof TRACKS)[number];
/** Of a track whose gifts no table names nothing is shown, taken or sold. */
const tracksOf = (levels: readonly PassLevel[]): readonly Track[] => TRACKS.filter((track) => levels.some(({ gifts }) => giftsOf(gifts[track]).length));

/** Entries that nobody can read are left out; the level can still be taken. */
export const giftsOf = (text: string | undefined): Reward[] => rewardsOf(text ?? '').filter(({ item }) => item > 0);
const isLevelTaken = (mask: number, level: number): boolean => Math.floor(mask / 2 ** (level - 1)) % 2 === 1;

/** Why a gift cannot be had now. */
export function levelRefusal({ value, isBought, taken }: PassState, { level, need }: PassLevel, track: Track): string | undefined {
  if (isLevelTaken(taken[track], level)) return GONE;
  if (value < need) return BELOW;
  return track && !isBought ? NO_PASS : undefined;
}

interface Pass {
  levels(): readonly PassLevel[];
  state(): PassState;
  /** "Mùa Giải %1 sao": what a level asks for. */
  words: string;
  price(): Offer['money'];
  take(level: number, track: Track): void;
  takeAll(): void;
  /** What else can be done beside the levels. */
  steps?(): readonly Step[];
}

/**
 * A pass that is in no table of activities, for an `Occasion`:
 *
 *     new Occasion({ fun, name: 'Chiến Lệnh EXP', infotype: 1, ...passWords({ words: 'Bậc %1', levels, state: () => this.state, … }) })
 */
export const passWords = ({ levels, state, words, price, take, takeAll, steps }: Pass): Pick<Content, 'heads' | 'lines' | 'steps' | 'all'> => ({
  heads: () => tracksOf(levels()).map((track) => PASS_HEADS[track]),
  lines() {
    const now = state();
    const tracks = tracksOf(levels());
    return levels().map((level) => ({
      words: StringUtils.format(words, level.need), value: now.value, target: level.need,
      parts: tracks.map((track) => {
        const items = giftsOf(level.gifts[track]);
        return {
          items, cells: cellsFor(items), isGone: isLevelTaken(now.taken[track], level.level), refusal: levelRefusal(now, level, track),
          ...(track && !now.isBought && { isLocked: true }), send: () => take(level.level, track),
        };
      }),
    }));
  },
  steps: () => [...(tracksOf(levels()).includes(1) ? buyingPass(price(), state().isBought) : []), ...(steps?.() ?? [])],
  all() {
    const now = state();
    const tracks = tracksOf(levels());
    const waiting = levels().filter((level) => tracks.some((track) => !levelRefusal(now, level, track)));
    if (!can(waiting.length ? undefined : NOTHING, 'tell')) return;
    if (Logics.itemLogic.checkPackageCount(cellsFor(waiting.flatMap(({ gifts }) => gifts.flatMap(giftsOf))), 'tell')) once(takeAll);
  },
});

export const buyingPass = (money: Offer['money'], isBought: boolean): Step[] => (
  money ? [{ label: `Mua Chiến Lệnh ${money.amount}K Xu`, isGone: isBought, money, send() {} }] : []
);

/** Shows what has just been taken, by the gifts' bits before and now. */
export function showWon(levels: readonly PassLevel[], before: PassState['taken'], now: PassState['taken']): void {
  const won = levels.flatMap(({ level, gifts }) =>
    TRACKS.flatMap((track) => (isLevelTaken(now[track], level) && !isLevelTaken(before[track], level) ? giftsOf(gifts[track]) : [])),
  );
  if (won.length) openShared('CommonAwardDialog', summed(won).map(({ item, num }) => `${item}-${num}`));
}

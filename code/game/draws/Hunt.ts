import { assign } from '#engine/assign';
import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import type { Figure } from '#game/looks/Showcase';
import { type AskKey, askMode } from '#game/module/askMode';
import { openShared } from '#game/module/screens';
import { once } from '#game/net/once';
import { can, type Cost, type Refusal, shortOf } from '#game/shop/costs';
import type { Shortfall } from '#game/ui/buy/CommonDivinationBuyDialog';
import { RenderData } from '#game/ui/RenderData';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import type { SceneName } from '#game/ui/scenery';
import type { HuntStore } from './HuntStore';
import { XunBaoStringTable as T } from './XunBaoStringTable';

export interface Prize {
  item: number;
  num: number;
  /** Of a hundred draws; nothing where it is not told. */
  rate?: string;
}

/** What the player does to win better things. */
export interface Raising {
  /** Why the player cannot yet; nothing: he can. */
  refusal?: Refusal;
  /** What the player has of what it asks. */
  words?: string;
  /** The player draws no more before it is done. */
  comesFirst?: boolean;
  raise(): void;
}

/** A lucky draw: what it costs, what there is to win, and where that goes. One piece does the rest (`draw`, `HuntView`). */
export interface Hunt {
  /**
   * The item that pays for draws, and how many one takes; a single one, where it is not told. It is read again before a draw: each may
   * make the next one dearer. Without an item (0) they are paid in KNB alone.
   */
  key: number;
  readonly keys?: number;
  /** Keys that the player holds light no dot on the buttons. */
  isQuiet?: boolean;
  /** KNB for each key that is missing, and the EXP that comes with it. Without a price they are not for sale. */
  knb?: number;
  exp?: number;
  /** The question shows that EXP, in place of the missing keys. */
  showsExp?: boolean;
  /** Names the question before KNB are spent, so that the player can switch it off. */
  ask: AskKey;
  /** Where the prizes go; else into the pack. */
  store?: HuntStore;
  /** Free cells of the pack for so many draws, where they are not one for each prize that goes there. */
  room?(count: number): number;
  /** What lies there is not melted down: who tries reads so, or has no button for it. */
  keepsGear?: 'told' | 'hidden';
  /** Its effect lasts so long, and plays only where KNB pay: keys draw at once. */
  paidEffectMs?: number;
  prizes(): readonly Prize[];
  /** The place behind it; else a treasury. */
  scene?: SceneName;
  /** The best of all, in the flesh. */
  figure?: Figure;
  /** What is told of the chances, where the prizes do not say it themselves. */
  odds?: readonly (readonly [name: string, rate: string])[];
  /** After so many draws something good is certain; `drawn` have been made. Some count twice. */
  period?: number | readonly number[];
  drawn?: number | readonly number[];
  /** The level of what can be won, where the player raises that; nothing to raise at the highest. */
  pool?: number;
  /** A publisher's picture of that level. */
  poolSkin?: string;
  raising?: Raising;
  /** Types of the lists of winners: the player's own, and everybody's. */
  lists?: readonly [own: number, all: number];
  /** They tell how much of it was won, too. */
  tellsAmounts?: boolean;
  /** The player's own list begins with what he won first. */
  isOwnFromFirst?: boolean;
  /** Asks for these lists; where it is not told, the server sends them by itself. */
  askWinners?(): void;
  /** When it is over. */
  endTime?: number;
  send(count: number): void;
}

/**
 * Draws so many times, once all has been asked: room for the prizes, then KNB for missing keys. The server takes both.
 * `begin` may put the request off, until an effect has played.
 */
export function draw(hunt: Hunt, count: number, begin: (send: () => void) => void = (send) => send()): void {
  const { itemLogic, messageLogic } = Logics;
  const { key, knb, exp = 0, showsExp, ask, store, room, raising, paidEffectMs } = hunt;
  if (raising?.comesFirst) return void can(T.upgradeFirst, 'tell');
  const cells = room ? room(count) : store ? 0 : count;
  if (cells && !itemLogic.checkPackageCount(cells, 'tell')) return;
  if (store && store.free < count) return messageLogic.showMouseTips(T.storeFull);
  const send = (): void => once(() => hunt.send(count));
  const start = (): void => begin(send);
  const keys = (): number => hunt.keys ?? 1;
  const asked = keys();
  const missing = (): number => Math.max(0, count * keys() - itemLogic.checkItemCountInPackage(key));
  const num = missing();
  if (!num) return paidEffectMs ? send() : start();
  const name = key ? Item.fromTypeId(key).name : '';
  if (!knb) return void can(StringUtils.format(T.notForGold, name), 'tell');
  if (!canPay(num * knb)) return;
  if (askMode(ask) === 'agreed') return start();
  const [id, amount] = showsExp ? [ItemResource.SPECIAL_EXP, num * exp] : [key, num];
  openShared('CommonDivinationBuyDialog', {
    type: ask,
    forRun: true,
    message: questionFor(name, num, num * knb, num * exp),
    itemRendererDate: id ? assign(new RenderData(), { id, data: Item.fromTypeId(id, amount) }) : null,
    price: num * knb,
    needNum: num,
    num: count,
    aller: hunt,
    closeHandler: null,
    // Keys, KNB and the price may have become others meanwhile.
    confirmHandler: () => {
      if (keys() > asked) can(ActivitiesStringTable.CLAIM.dearer, 'tell');
      else if (canPay(missing() * knb)) start();
    },
  } satisfies Shortfall);
}

/** The question before KNB are spent on so many missing keys, or on a draw that takes no key. */
function questionFor(key: string, num: number, knb: number, exp: number): string {
  if (!key) return StringUtils.format(T.drawForGold, knb, digits(exp));
  return exp ? StringUtils.format(T.buyMissingWithExp, knb, digits(exp), `${key}*${num}`) : StringUtils.format(T.buyMissing, knb, key, num);
}

/** What so many draws cost. */
export const costOfDraws = ({ key, keys = 1, knb = 0 }: Hunt, count: number): Cost =>
  key ? { item: key, num: count * keys } : { item: ItemResource.SPECIAL_EMONEY, num: count * knb };

/** Whether the player has that. */
export const canDraw = (hunt: Hunt, count: number): boolean => !shortOf([costOfDraws(hunt, count)]);

const canPay = (knb: number): boolean => can(shortOf([{ item: ItemResource.SPECIAL_EMONEY, num: knb }]), 'tell');

/** So many draws are left to the one that is sure to bring something good, by each of its counters. */
export function drawsToGo({ period = [], drawn = 0 }: Pick<Hunt, 'period' | 'drawn'>): number[] {
  const counted = [drawn].flat();
  return [period].flat().map((every, i) => every - ((counted[i] ?? counted[0]) % every));
}

/** Shows what was won: all of it, and above that what is rare. */
export function celebrate(won: readonly { item: number; num: number }[], isRare: (item: number) => boolean): void {
  const entries = (list: typeof won): string[] => list.map(({ item, num }) => `${item}-${num}`);
  if (won.length) openShared('CommonAwardDialog', entries(won));
  const rare = won.filter(({ item }) => isRare(item));
  if (rare.length) Common.dlgMgr.openByName('xunbao', 'TrovePaperOverDialog', entries(rare));
}

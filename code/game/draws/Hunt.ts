import { Common } from '#game/Common';
import { RenderData } from '#game/data/RenderData';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { type AskKey, askMode } from '#game/module/askMode';
import { openShared } from '#game/module/screens';
import { can, shortOf } from '#game/shop/costs';
import type { Shortfall } from '#game/ui/buy/CommonDivinationBuyDialog';
import { StringUtils } from '#game/utils/StringUtils';
import type { HuntStore } from './HuntStore';
import { XunBaoStringTable } from './XunBaoStringTable';

export interface Prize {
  item: number;
  num: number;
  /** Of a hundred draws; nothing where it is not told. */
  rate?: string;
}

/** A lucky draw: what it costs, what there is to win, and where that goes. One piece does the rest (`draw`, `HuntView`). */
export interface Hunt {
  /** The item that pays for one draw. */
  key: number;
  /** KNB for each key that is missing, and the EXP that comes with it. */
  knb: number;
  exp: number;
  /** Names the question before KNB are spent, so that the player can switch it off. */
  ask: AskKey;
  /** Where the prizes go; else into the pack. */
  store?: HuntStore;
  /** What lies there is not melted down. */
  keepsGear?: boolean;
  prizes(): readonly Prize[];
  /** After so many draws something good is certain; `drawn` have been made. */
  period?: number;
  drawn?: number;
  /** Types of the lists of winners: the player's own, and everybody's. */
  lists?: readonly [own: number, all: number];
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
  const { key, knb, exp, ask, store } = hunt;
  if (store ? store.free < count : !itemLogic.checkPackageCount(1, true)) {
    if (store) messageLogic.showMouseTips(XunBaoStringTable.STRING[0]);
    return;
  }
  const start = (): void => begin(() => hunt.send(count));
  const missing = (): number => Math.max(0, count - itemLogic.checkItemCountInPackage(key));
  const num = missing();
  if (!num || askMode(ask) === 'agreed') return start();
  if (!canPay(num * knb)) return;
  const icon = Object.assign(new RenderData(), { id: ItemResource.SPECIAL_EXP, data: Item.fromTypeId(ItemResource.SPECIAL_EXP, num * exp) });
  openShared('CommonDivinationBuyDialog', {
    type: ask, message: StringUtils.format(XunBaoStringTable.STRING[26], num * knb, num * exp, `${Item.fromTypeId(key).name}*${num}`),
    itemRendererDate: icon, price: num * knb, needNum: num, num: count, aller: hunt, closeHandler: null,
    // Keys and KNB may have become others meanwhile.
    confirmHandler: () => { if (canPay(missing() * knb)) start(); },
  } satisfies Shortfall);
}

const canPay = (knb: number): boolean => can(shortOf([{ item: ItemResource.SPECIAL_EMONEY, num: knb }]), true);

/** So many draws are left to the one that is sure to bring something good. */
export const drawsToGo = ({ period = 0, drawn = 0 }: Hunt): number => period && period - (drawn % period);

/** Shows what was won: all of it, and above that what is rare. */
export function celebrate(won: readonly { item: number; num: number }[], isRare: (item: number) => boolean): void {
  const entries = (list: typeof won): string[] => list.map(({ item, num }) => `${item}-${num}`);
  if (won.length) openShared('CommonAwardDialog', entries(won));
  const rare = won.filter(({ item }) => isRare(item));
  if (rare.length) Common.dlgMgr.openByName('xunbao', 'TrovePaperOverDialog', entries(rare));
}

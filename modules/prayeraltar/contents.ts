import { CoreEName } from '#core/EName';
import { numbersFrom } from '#engine/counts';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { content } from '#game/activity/contentTypes';
import { num, skip, texts } from '#game/activity/words';
import { Common } from '#game/Common';
import { numbers } from '#game/data/numbers';
import type { Hunt } from '#game/draws/Hunt';
import { huntStore } from '#game/draws/HuntStore';
import { Game } from '#game/Game';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import type { Figure } from '#game/looks/Showcase';
import { openShared } from '#game/module/screens';

/** Three altars, each with a key, a price and a card of its own. */
export const AltarContent = { altars: numbers.wheels.content + 6 } as const;
export const ALTARS = 3;
export const STORE = 17;
export const LISTS = [120, 121] as const;
/** Prayers at the first altar; the others follow. */
export const PRAY = 11;
export const WINNERS = 3;
const [OWN, ALL] = [1, 2];
/** Its answer that tells what a prayer has brought. */
export const WON = 2;
/** So many of the prizes are rare: they stand last, and blessings make them likelier. */
export const RARE = 3;

export const PrayerAltarEName = { prayed: CoreEName.getNext<[altar: number, prizes: readonly string[]]>() };

export interface Altar {
  /** Where the last prayer was said, and what it brought. */
  altar: number;
  prizes: readonly string[];
  /** The page shows what comes: it flies first. */
  isWatched: boolean;
}

/** One digit behind the comma, where it says anything. */
export const rounded = (rate: number): number => Math.round(10 * rate) / 10;

function askWinners({ actionid, id }: CommonActivityMainData, ...lists: readonly number[]): void {
  for (const list of lists) Game.commander.msgAction.toGainXunBao(actionid, id, WINNERS, list);
}

/** A prayer at one of the altars, from 1. */
export function huntAt(record: CommonActivityMainData, altar: number): Hunt {
  const { condition = 0, condition2 = '', coupon = '' } = record.rewards()[altar - 1] ?? {};
  return {
    scene: 'altar',
    key: Number(condition2),
    knb: Number(coupon),
    exp: 999,
    ask: 10_000 * record.fun + record.id,
    store: huntStore(STORE),
    lists: LISTS,
    askWinners: () => askWinners(record, OWN, ALL),
    endTime: record.endTime,
    prizes: () =>
      chancesAt(record.item, record.param1, Number(condition)).map(({ rate, ...prize }) => ({ ...prize, rate: rate ? String(rounded(rate)) : undefined })),
    send: (count) => Game.commander.msgAction.toGainXunBao(record.actionid, record.id, PRAY + altar - 1, count),
  };
}

/** What can be won, and of how many prayers at an altar with this blessing, in percent; 0 where the table does not tell. */
export function chancesAt(items: string, rates: string, blessing: number): (Reward & { rate: number })[] {
  const prizes = rewardsOf(items);
  const weights = rates.split(',').map((rate, i) => Number(rate) * (i < prizes.length - RARE ? 1 : 1 + blessing / 100));
  const all = weights.reduce((sum, weight) => sum + weight, 0);
  return prizes.map((prize, i) => ({ ...prize, rate: (100 * weights[i]) / all || 0 }));
}

/** The god before whom they pray: "kind-look". */
export function godOf({ model }: CommonActivityMainData): Figure | undefined {
  const [code, id] = (model ?? '').split('-');
  return id ? { code: Number(code), id } : undefined;
}

/** The card that an altar asks for; nothing where the player has it. */
export function missingCard(record: CommonActivityMainData, altar: number): number {
  const card = Number(record.rewards()[altar - 1]?.giftcondition) || 0;
  return card && !Logics.vipCardLogic.hasCard(card) ? card : 0;
}

content<Altar>(AltarContent.altars, {
  // Whether the page shows what comes is told by that page, also when the line was lost meanwhile.
  state: () => ({ altar: 0, prizes: [] as readonly string[] }) as Altar,
  read: { 1: [num('myvalue'), skip], [WON]: [num('altar'), texts('prizes')] },
  lines: () => [],
  panel: 'prayeraltar.PrayerAltarView',
  ask(record) {
    Game.commander.msgAction.toQueryCommonActInfo(record.actionid, record.id);
    huntStore(STORE).query();
    askWinners(record, OWN, ALL);
  },
  told(record, [kind]) {
    if (Number(kind) !== WON) return;
    const { altar, prizes, isWatched } = record;
    huntStore(STORE).query();
    askWinners(record, OWN);
    if (isWatched) Common.evtMgr.dispatch(PrayerAltarEName.prayed, altar, prizes);
    else openShared('CommonAwardDialog', prizes);
  },
  more: (record) =>
    numbersFrom(1, ALTARS).filter((altar) => !missingCard(record, altar) && Logics.itemLogic.itemPack.countOf(huntAt(record, altar).key) > 0).length +
    Number(huntStore(STORE).count > 0),
});

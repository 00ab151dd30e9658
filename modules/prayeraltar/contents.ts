import { CoreEName } from '#core/EName';
import { functionRules } from '#game/activity/activityRules';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { content } from '#game/activity/contentTypes';
import { num, skip, texts } from '#game/activity/words';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { Hunt } from '#game/draws/Hunt';
import { huntStore } from '#game/draws/HuntStore';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { openShared } from '#game/module/screens';

/** Three altars, each with a key, a price and a card of its own. */
export const AltarContent = { altars: numbers.wheels.content + 6 } as const;
export const ALTARS = 3;
export const STORE = 17;
export const LISTS = [120, 121] as const;
/** Prayers at the first altar; the others follow. */
export const PRAY = 11;
export const WINNERS = 3;
const WON = 2;

export const PrayerAltarEName = { prayed: CoreEName.getNext<[altar: number, prizes: readonly string[]]>() };

export interface Altar {
  /** Where the last prayer was said, and what it brought. */
  altar: number;
  prizes: readonly string[];
  /** The page shows what comes: it flies first. */
  isWatched: boolean;
}

/** A prayer at one of the altars, from 1. */
export function huntAt(record: CommonActivityMainData, altar: number): Hunt {
  const { condition2 = '', coupon = '' } = record.rewards()[altar - 1] ?? {};
  return {
    key: Number(condition2), knb: Number(coupon), exp: 999, ask: 10_000 * record.fun + record.id, store: huntStore(STORE), lists: LISTS, endTime: record.endTime,
    prizes: () => rewardsOf(record.item).map((prize, i) => ({ ...prize, rate: record.param1.split(',')[i] })), send: (count) => Game.commander.msgAction.toGainXunBao(record.actionid, record.id, PRAY + altar - 1, count),
  };
}

/** The card that an altar asks for; nothing where he has it. */
export function missingCard(record: CommonActivityMainData, altar: number): number {
  const card = Number(record.rewards()[altar - 1]?.giftcondition) || 0;
  return card && !Logics.vipCardLogic.hasCard(card) ? card : 0;
}

functionRules[GameFunNumber.PRAYERALTAR] = { isPage: true };

content<Altar>(AltarContent.altars, {
  state: () => ({ altar: 0, prizes: [], isWatched: false }),
  read: { 1: [num('myvalue'), skip], [WON]: [num('altar'), texts('prizes')] },
  lines: () => [],
  panel: 'prayeraltar.PrayerAltarView',
  query({ actionid, id }) {
    Game.commander.msgAction.toQueryCommonActInfo(actionid, id);
    huntStore(STORE).query();
    for (const list of [1, 2]) Game.commander.msgAction.toGainXunBao(actionid, id, WINNERS, list);
  },
  told({ altar, prizes, isWatched }, [kind]) {
    if (Number(kind) !== WON) return;
    huntStore(STORE).query();
    if (isWatched) Common.evtMgr.dispatch(PrayerAltarEName.prayed, altar, prizes);
    else openShared('CommonAwardDialog', prizes);
  },
  more: (record) => Array.from({ length: ALTARS }, (_, i) => i + 1).filter((altar) => !missingCard(record, altar) && Logics.itemLogic.itemPack.countOf(huntAt(record, altar).key) > 0).length + Number(huntStore(STORE).count > 0),
});

import { assign } from '#engine/assign';
import { numbers } from '#game/data/numbers';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import { DAY_MS } from '#game/utils/TimeUtils';
import { LIMTTTYPE } from './activityKinds';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { content, type RowRules } from './contentTypes';
import { lastTakenFirst } from './Occasion';
import { type Packs, packs, packsBought } from './packs';
import { pickList } from './recharges';
import type { Priced } from './sales';
import { counts, num, skip } from './words';

const first = numbers.themedEvents.content;

/** Content types that several themed events share. `edition` has no page: its answers tell which of several lists of items are meant. */
export const ThemedContent = { edition: first, packs: first + 1, blessed: first + 2, signIn: first + 3, dayGifts: first + 4, kills: first + 5 } as const;

/** Kind of the event, and kind of its day, from 1. */
content<{ kind: number; dayKind: number }>(ThemedContent.edition, {
  activities: [646],
  state: () => ({ kind: 0, dayKind: 0 }),
  read: [num('kind'), num('dayKind')],
  shown: () => false,
  told({ fun, kind, dayKind }) {
    if (fun === GameFunNumber.FSACTIVITY)
      assign(Logics.commonLogic, { fsActivityType: Math.max(0, kind - 1), fsActivityDayType: Math.max(0, dayKind - 1) });
  },
});

// ---- Packs: the first one is mostly free, the others are bought with money, each so many times.

/** The KNB that come with a pack of this price by the snake's blessing. */
export const blessedKnb = ({ condition }: Priced, blessing: number): Reward[] => {
  const num = Math.floor(2 * (Number(condition) || 0) * blessing);
  return num ? [{ item: ItemResource.SPECIAL_EMONEY, num }] : [];
};

const sold = (more: (row: Priced) => readonly Reward[] = () => [], skins?: RowRules['skins']): Packs<object> => ({
  buy: '%1K Xu', read: [skip, counts()], free: { label: 'Miễn phí', is: ({ condition }) => !Number(condition) },
  row: {
    words: ({ desc, name, condition }) => StringUtils.format(desc || name, Number(condition) || 0),
    note: (row) => packsBought(row.limitType === LIMTTTYPE.everyday ? 'Hạn Mua Ngày: %1/%2' : 'Hạn mua sự kiện: %1/%2', row),
    gives: (row) => [...rewardsOf(row.itemsStr), ...rewardsOf(row.items1), ...more(row)],
    skins,
  },
});

packs(ThemedContent.packs, sold());
packs(
  ThemedContent.blessed,
  sold(
    (row) => blessedKnb(row, Logics.commonLogic.snakeSkillValue),
    // The third is the one to look at.
    ({ index }) => ({ ground: `lszlact/img_lscf_panel_6_${index === 3 ? 2 : 1}.png` }),
  ),
);

// ---- A gift for each day. Days begin at the hour when the event began.

/** `day`: a publisher's pictures of the days. */
function gifts(type: number, { isLost, day }: { isLost: boolean; day: string }): void {
  content(type, {
    row: {
      pick: (text) => pickList(text, Logics.commonLogic.fsActivityType),
      words: ({ index, desc }) => desc || `Ngày ${index}`,
      skins: ({ index }) => ({ title: StringUtils.format(day, index) }),
      reached: (row) => hasBegun(row, 0) && !(isLost && hasBegun(row, 1)),
      offer(row) {
        const { maindata: { actionid, id }, index } = row;
        const send = (): void => (isLost ? row.askById() : Game.commander.msgAction.toGain(actionid, id, index));
        if (!hasBegun(row, 0)) return { label: 'Chưa đến', refusal: `Ngày thứ ${index} mới nhận được` };
        if (!hasBegun(row, 1)) return { send };
        return isLost ? { label: 'Đã lỡ', isMissed: true, refusal: `Đã qua ngày thứ ${index}` } : { label: 'Nhận bù', send };
      },
    },
  });
}

type OfDay = { index: number; maindata: { openTime: number; isPast(ms: number): boolean } };
/** Whether the day of a row has begun, or so many days later. */
const hasBegun = ({ index, maindata }: OfDay, later: number): boolean => maindata.isPast(maindata.openTime + (index - 1 + later) * DAY_MS);

gifts(ThemedContent.signIn, { isLost: false, day: 'wyhappyday/img_hdwy_day%1.png' });
gifts(ThemedContent.dayGifts, { isLost: true, day: 'fsactivityday/img_fsjl_day%1.png' });

// ---- Prizes for bosses

/** Two events that have such lists show each its own pictures. */
const isTreasury = ({ fun }: { fun: number }): boolean => fun === GameFunNumber.CQWXACTIVE;
export const themedPage = (record: CommonActivityMainData) => ({ ground: `unpack/${isTreasury(record) ? 'img_cqwx_slbg' : 'img_fsjl_bg2'}.png` });
export const themedRow = ({ maindata }: { maindata: CommonActivityMainData }) => ({
  ground: `fsactivityboss/${isTreasury(maindata) ? 'img_cqwx_bar1' : 'img_fsjl_bar2'}.png`,
});

content(ThemedContent.kills, {
  order: lastTakenFirst,
  skins: themedPage,
  row: {
    skins: themedRow,
    pick: (text) => pickList(text, Logics.commonLogic.fsActivityDayType),
    value: ({ maindata }) => maindata.myvalue,
    offer: (row) => ({ send: () => row.askById() }),
  },
});

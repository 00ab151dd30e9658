/*
 * Gives the activity screens something to show: samples holds one plain opening for each screen,
 * states holds further ones under a name that says what is special. Most states are built by sold,
 * which makes an Occasion from packs and steps; the others bend a sampleActivity. Every entry is a
 * function, so its data is made only when that screen is opened.
 */
import { listOf } from '#engine/counts';
import type { Line, Step } from '#game/activity/contentTypes';
import { Occasion } from '#game/activity/Occasion';
import { inKnb } from '#game/activity/sales';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ActivitiesInfoPanel: sample(() => ({ data: sampleActivity(GameFunNumber.VALDORPRIVILEGE, 1, { param1: `button|${GameFunNumber.VIP_CARD}|Thẻ Đặc Quyền` }) })),
  ActivitiesInfoPanel1: sample(() => ({ data: sampleActivity() })),
  ActivityPackRender: sample(() => sampleActivity().rewards()[1].line()),
  ActivityPacksView: sample(() => ({ data: sampleActivity() })),
  ActivityRowRender: sample(() => sampleActivity().rewards()[1].line()),
  OccasionView: sample(() => ({ data: sampleActivity() })),
  OpenactTableRender: sample(() => sampleActivity(GameFunNumber.RECHARGE, 1, { progress: 1 })),
  OpenactTableRender1: sample(() => sampleActivity()),
};

/** Packs behind two tabs: so many of the first ones are gone. */
const packs = (gone: number): readonly Line[] => listOf(11, (i): Line => ({
  words: `Gói ${i + 1}`, note: i % 2 ? 'Mỗi người một lần' : undefined, tab: i < 3 ? 0 : 1,
  parts: [{ items: [{ item: 980_000_715, num: 20 + i }], price: inKnb(String(100 + i)), isGone: i < gone, send() {} }],
}));

/**
 * One step can be sent and the other carries a refusal, so both kinds of button are seen together.
 */
const steps = (): Step[] => [
  { label: 'Mở tất cả (500 KNB)', send() {} },
  { label: 'Đến giờ mở', refusal: 'Chưa đến giờ', send() {} },
];

/**
 * What is in more is spread last and wins, even when it is undefined: steps: undefined takes the
 * buttons away, and tabs: undefined the tabs. Packs are gone from the front, and the first 3 of
 * the 11 are the small ones, so sold(7) empties the small tab and takes 4 of the 8 large packs.
 */
const sold = (gone: number, more: Partial<ConstructorParameters<typeof Occasion>[0]> = {}) => ({
  data: new Occasion({ fun: GameFunNumber.TREEPLANTDAY, name: 'Gói Ngày', lines: () => packs(gone), tabs: ['Nhỏ', 'Lớn'], steps, ...more }),
});

/** How else they may stand. */
export const states: ScreenStates = {
  ActivitiesInfoPanel: {
    'its lines ask for a level': () => sold(0, { banner: { level: () => ({ words: 'Cấp 3', value: 7, target: 12 }) } }),
    'its level is the last': () => sold(0, { banner: { level: () => ({ words: 'Cấp 9', value: 7, target: 0 }) } }),
    'two buttons lead elsewhere': () => ({
      data: sampleActivity(GameFunNumber.TREEPLANTDAY, 1, {
        param1: `button|${GameFunNumber.VIP_CARD}|Thẻ Đặc Quyền-button|${GameFunNumber.EQUIP_SYNTHESIS},960000963|Chế Tạo`,
        layerdesc: 'r',
      }),
    }),
    'it counts what he holds': () => {
      // The text needs its %1, because the panel puts the item's picture and the amount held
      // there.
      const data = sampleActivity(GameFunNumber.TREEPLANTDAY, 1, { items: '960000010', infomodel: 'Đang có: %1' });
      // The panel counts an item only for certain ids, 289 among them, so the sample has to pose
      // as that one. defineProperty sets the id on this object whatever way its class declares it.
      return { data: Object.defineProperty(data, 'id', { value: 289 }) };
    },
    'the award of the day was taken': () => {
      // Any value above 0 makes the panel show the award as taken. This is set on the shared
      // logic, not on the sample, so it holds for screens opened afterwards as well.
      Logics.funnyActLogic.maskArr = 1;
      return { data: sampleActivity(GameFunNumber.VALDORPRIVILEGE) };
    },
  },
  ActivityListView: { 'it can all be taken at once': () => sold(4, { all() {}, heads: ['Giao nộp'] }) },
  ActivityPacksView: {
    'the small packs are gone, and some of the large ones': () => sold(7),
    'somebody stands beside them': () =>
      sold(1, { steps: undefined, packs: { beside: () => ({ look: { code: 2, id: 101 }, name: 'Hỏa Hồ', power: 1280, skills: [101, 102] }) } }),
    'all are gone': () => sold(11, { tabs: undefined }),
  },
};

import { cellsFor } from '#game/activity/CommonActivityRewardData';
import { content, PACKS_PAGE, type Step } from '#game/activity/contentTypes';
import { moneyLine } from '#game/activity/Occasion';
import { Common } from '#game/Common';
import { numbers } from '#game/data/numbers';
import { num, table, text } from '#game/data/table';
import { type Reward, rewardsOf, summed } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DaBaoBiStringTable } from '#game/player/DaBaoBiStringTable';
import { moneyOffer } from '#game/recharge/moneyOffer';
import { StringUtils } from '#game/utils/StringUtils';
import { gmLevels } from '#game/player/gmLevels';

export const GmContent = { packs: numbers.recharging.content + 9 } as const;
/** While it runs, GM levels are sold as packs, and not for KNB. */
export const GM_PACKS = numbers.recharging.activity + 9;

/** A GM level each; the last row is all of them together. */
export const gmPacks = table('gmdirectup', { id: num, recharge: num, buyid: num, items: text });
export const ALL_LEVELS = 999;
const JADE = 960_000_403;

export const isSold = ({ recharge, buyid }: { recharge: number; buyid: number }): boolean => recharge > 0 && buyid > 0;
export const levelPacks = () => gmPacks.rows().filter((row) => row.id !== ALL_LEVELS && isSold(row));

/** What the levels that somebody does not have yet bring, one after the other. */
const itemsAbove = (gm: number): string => levelPacks().filter(({ id }) => id > gm).map(({ items }) => items).join();

/** What the pack of all levels brings who already has some: those come back as jade. */
export function allFor(gm: number): { back: number; prizes: Reward[] } {
  return { back: levelPacks().reduce((sum, { id, recharge }) => sum + (id > gm ? 0 : recharge), 0), prizes: summed(rewardsOf(itemsAbove(gm))) };
}
export const jadeBack = (back: number): Reward => ({ item: JADE, num: back });

export const GMUplevStringTable = {
  buyFor: '%1K Xu Mua Ngay',
  activated: 'Đã kích hoạt',
  card: "<font color='#fc9010'>GM%1</font>",
  jadeBack: ", hoàn trả <font color='#ffef94'>Linh Ngọc</font>",
  buyEarlierFirst: 'Hãy mua gói trước đó trước nhé',
  ALL: 'Cả %1 cấp · %2K Xu',
};
const { format } = StringUtils;
const gm = (): number => Logics.commonLogic.gmlev;

/** The offer of all levels, for who has been told what comes back. */
export function allOffer(): Step | undefined {
  const all = gmPacks.row(ALL_LEVELS);
  return all && isSold(all)
    ? {
        label: format(GMUplevStringTable.buyFor, all.recharge),
        isGone: gm() >= levelPacks().length,
        cells: Logics.itemLogic.checkNeedPackageCountByItemStr(itemsAbove(gm())),
        money: { amount: all.recharge, gift: all.buyid, label: `${all.recharge}${DaBaoBiStringTable.unit}` },
        send() {},
      }
    : undefined;
}

function allStep(): Step[] {
  const offer = allOffer();
  if (!offer) return [];
  const label = format(GMUplevStringTable.ALL, levelPacks().length, offer.money!.amount);
  return [gm() ? { label, isGone: offer.isGone, isQuiet: true, send: () => Common.dlgMgr.openByName('gmuplev', 'GMUplevShowDialog') } : { ...offer, label }];
}

/** The first thing that a level brings for good and the one before does not. */
function newIn(level: number): string {
  const { des = '', tag = '' } = gmLevels.row(level) ?? {};
  const marks = tag.split('-').map(Number);
  return des.split('~')[Math.max(0, marks.findIndex(Boolean))] ?? '';
}

content(GmContent.packs, {
  panel: PACKS_PAGE,
  banner: { values: gm },
  steps: allStep,
  lines: () =>
    levelPacks().map(({ id, recharge, buyid, items }) => {
      const offer = moneyOffer({ price: recharge, product: buyid, items, cells: cellsFor(rewardsOf(items)) });
      const line = moneyLine(
        {
          ...offer,
          limit: newIn(id),
          isGone: gm() >= id,
          refusal: gm() < id - 1 ? GMUplevStringTable.buyEarlierFirst : undefined,
          label: format(GMUplevStringTable.buyFor, recharge),
        },
        `Lên Thẳng GM ${id}`,
      );
      return line;
    }),
});

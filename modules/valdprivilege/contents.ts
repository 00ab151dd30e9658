import { GainKind } from '#game/activity/activityKinds';
import { content } from '#game/activity/contentTypes';
import { forMoney } from '#game/activity/sales';
import { counts } from '#game/activity/words';
import { numbers } from '#game/data/numbers';
import { Item } from '#game/items/Item';
import { neededOf } from '#game/items/needs';
import { StringUtils } from '#game/utils/StringUtils';

const { activity, content: first } = numbers.auction;

/** Kinds of privileges that are offered on days of their own. */
export const KINDS = 12;

export const PrivilegeContent = { packs: first + 1 } as const;

/** The packs of a kind of privileges, which are sold on its days. */
export const packsOf = (kind: number): number => activity + kind;
export const arePacks = (id: number): boolean => id > activity && id <= activity + KINDS;

const FIRST_THAT = 'Hãy mua gói %1 trước';

/** A privilege each. `condition` is the price, `condition1` the product, and `condition2` the pack that must be bought before. */
content(PrivilegeContent.packs, {
  read: [counts()],
  money: forMoney('condition1'),
  panel: 'valdprivilege.ValdprivilegePanel',
  row: {
    // Who has the privilege from elsewhere is as far as who has bought it.
    done: (row) => row.hasNum > 0 || neededOf(row.getItems()[0]?.item ?? 0) === 0,
    bars({ condition2, maindata }) {
      const before = maindata.rewards()[Number(condition2) - 1];
      return before && !before.checkHasGain() ? StringUtils.format(FIRST_THAT, Item.fromTypeId(before.getItems()[0]?.item ?? 0).name) : undefined;
    },
    offer: (row) => ({ send: () => row.ask(GainKind.free, 0) }),
  },
});

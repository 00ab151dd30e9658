import { Item } from '#game/items/Item';
import { type RemindData, RemindKind } from '#game/remind/RemindData';
import { sample } from '#game/ui/screenSamples';

const BOSS = 20_021;

/** Its reason stands, and it offers something. */
const reminder = (remindType: number, params?: () => unknown): (() => never) =>
  sample(() => ({ data: { remindType, mainID: 1, priority: 1, params: params?.(), callback() {}, isDue: () => true } satisfies RemindData }));

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  RemindABCenterBossView: reminder(RemindKind.boss, () => BOSS),
  RemindBossView: reminder(RemindKind.boss, () => BOSS),
  RemindItemUseView: reminder(RemindKind.equip, () => Item.fromTypeId(100_374_001)),
  RemindRideView: reminder(RemindKind.demonSoul),
  RemindSkillView: reminder(RemindKind.skill),
  RemindTimeOutView: reminder(RemindKind.cardEnded, () => 2),
};

import { listOf } from '#engine/counts';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { type RemindData, RemindKind } from '#game/remind/RemindData';
import { samplePack } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

const BOSS = 20_021;
const [HELMET, SKILL] = [136_500_050, 5_002_003];

/** Its reason stands, and it offers something. */
const reminder = (remindType: number, params?: () => unknown, more?: Partial<RemindData>): (() => never) =>
  sample(() => ({ data: { remindType, mainID: 1, priority: 1, params: params?.(), callback() {}, isDue: () => true, ...more } satisfies RemindData }));
const helmet = (): Item => Item.fromTypeId(HELMET);

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  RemindABCenterBossView: reminder(RemindKind.boss, () => BOSS),
  RemindBossView: reminder(RemindKind.boss, () => BOSS),
  RemindItemUseView: reminder(RemindKind.equip, helmet),
  RemindRealmEquipActivationView: reminder(RemindKind.awakening, () => {
    const { getItemIdInfo } = Logics.gEquipActLogic;
    return Item.fromTypeId(Number(Object.keys(getItemIdInfo)[0]), 3);
  }),
  RemindRideView: reminder(RemindKind.demonSoul),
  RemindSkillView: reminder(RemindKind.skill, undefined, { mainID: SKILL }),
  RemindTimeOutView: reminder(RemindKind.cardEnded, () => 2),
  RemindYuanbaoMoneyView: reminder(RemindKind.redPackets, () => 'Còn 3 bao lì xì chưa mở'),
  SkillTipDialog: sample(() => ({
    titleSkin: '',
    desTitle: 'Linh Quang',
    desc: 'Công +30',
    needStr: 'Cần cấp 12',
    btnGray: true,
    btnLab: 'Học',
    okHandler() {},
  })),
  SplitBoxDialog: sample(() => ({ message: 'Tách ra bao nhiêu?', item: Item.fromTypeId(980_000_715, 8), closeHandler() {} })),
};

/** So many pieces that he will never wear again lie in his pack. */
const outgrown = (count: number) => (): void => samplePack(...listOf(count, () => Item.fromTypeId(136_400_005)));

/** How else they may stand. */
export const states: ScreenStates = {
  RemindItemUseView: { 'it is put on by itself': reminder(RemindKind.equip, helmet, { isNeedAutoCallBack: true }) },
  RemindPackageView: {
    'five pieces are outgrown': outgrown(5),
    'six pieces are outgrown': outgrown(6),
    'keys lie in it': () => void Object.defineProperty(Logics.itemLogic, 'cellsAtHand', { value: 4, enumerable: true, configurable: true }),
  },
  RemindRideView: { 'one can be raised': reminder(RemindKind.demonSoulUp) },
};

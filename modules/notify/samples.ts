/*
 * Supplies the reminder screens with made-up data, so that each can be shown without waiting for
 * its occasion. The samples give one usual state for each screen, and states add the special ones.
 * Some of them pass data to the screen, while others change the player's pack or the shared Logics
 * objects that the screen reads.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { putiMaterials } from '#game/items/activationTables';
import { Item } from '#game/items/Item';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { type RemindData, RemindKind } from '#game/remind/RemindData';
import { samplePack, samplePublished } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

/**
 * Travels as the params of a reminder, where the boss views read it as a number.
 */
const BOSS = 20_021;
const [HELMET, SKILL] = [136_500_050, 5_002_003];

/** Its reason stands, and it offers something. */
const reminder = (remindType: number, params?: () => unknown, more?: Partial<RemindData>): (() => never) =>
  sample(() => ({ data: { remindType, mainID: 1, priority: 1, params: params?.(), callback() {}, isDue: () => true, ...more } satisfies RemindData }));
/**
 * A function, so the item is made when the sample is asked for and not while this module loads.
 * The params of the other reminders are passed as functions for the same reason of timing.
 */
const helmet = (): Item => Item.fromTypeId(HELMET);

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  RemindABCenterBossView: reminder(RemindKind.boss, () => BOSS),
  RemindBossView: reminder(RemindKind.boss, () => BOSS),
  RemindItemUseView: reminder(RemindKind.equip, helmet),
  RemindPackageView: reminder(RemindKind.packFull),
  RemindRealmEquipActivationView: reminder(RemindKind.awakening, () => {
    // Takes whichever item comes first in the table, so the sample names no fixed id.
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

/** So many pieces that the player will never wear again lie in his pack. */
const outgrown = (count: number) => (): void => {
  // Calls the maker once for each piece, so with 5 the pack gets five separate items, not one item
  // with an amount of 5.
  samplePack(...listOf(count, () => Item.fromTypeId(136_400_005)));
  // No golden body could use them.
  assign(Logics.commonLogic, { getReinLevel: () => 0 });
};

/**
 * Sets a fixed value on the object itself, which hides a getter of that name on its class. It is
 * configurable, so it can be defined anew, and the void drops the object that defineProperty
 * returns.
 */
const keys = (): void => void Object.defineProperty(Logics.itemLogic, 'cellsAtHand', { value: 4, enumerable: true, configurable: true });

/** How else they may stand. */
export const states: ScreenStates = {
  RemindItemUseView: {
    'it is put on by itself': reminder(RemindKind.equip, helmet, { isNeedAutoCallBack: true }),
    'it awakens a place': reminder(RemindKind.equip, () => Item.fromTypeId(Number(Object.keys(Logics.gEquipActLogic.getItemIdInfo)[0]))),
    'it awakens a bodhi place': reminder(RemindKind.equip, () => Item.fromTypeId([...putiMaterials().keys()][0])),
  },
  RemindPackageView: {
    'he has no privilege yet': () => samplePublished({ gmlev: 0 }),
    'five pieces are outgrown': outgrown(5),
    'six pieces are outgrown': outgrown(6),
    'keys lie in it': keys,
    'keys lie in it beside two outgrown pieces': () => {
      // Both changes are needed together: the fixed number of cells and the two old pieces. The
      // second pair of brackets runs the function that outgrown returns.
      keys();
      outgrown(2)();
    },
  },
  RemindTimeOutView: { 'the highest card': reminder(RemindKind.cardEnded, () => 3) },
  RemindYuanbaoMoneyView: {
    'two kinds of packets lie in his pack': () => {
      // One packet of each of the grades 1 and 2, whose type is the start number plus the grade.
      samplePack(...[1, 2].map((grade) => Item.fromTypeId(SPECIALITEM.YBREDPACKETSTART + grade, 1)));
      // Written out in full, as the pack has to be filled in the same step that returns the data.
      return { data: { remindType: RemindKind.redPackets, mainID: 1, priority: 1, params: 'Còn 2 bao lì xì chưa mở' } satisfies RemindData };
    },
  },
  RemindRideView: { 'one can be raised': reminder(RemindKind.demonSoulUp) },
};

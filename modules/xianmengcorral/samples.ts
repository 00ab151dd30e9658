/*
 * Supplies made-up data with which the corral's screens can be shown without a server. The samples
 * return what a window or cell is opened with, while the states also write straight into the
 * shared corral module, so they change what the screens read from it afterwards.
 */
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import type { CorralPen } from './XmCorralRecords';
import { xmCorralModule } from './XmCorralModule';

/**
 * The last three digits, 001, are the rank, so this is the beast of rank 1.
 */
const beast = 173206001;

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  XianMengCorralAwardDialog: sample(() => ({ id: 1 })),
  XianMengCorralRender: sample(() => ({ number: 1, pen: { playerId: 7, itemTypeId: beast, position: 1 }, menu: { open() {}, close() {} } })),
  XmCorralListDialog: sample(() => ({ number: 1, pen: undefined })),
  XmCorralListRander: sample(() => ({ item: Item.fromTypeId(beast), isBest: true, take() {} })),
};

/**
 * Rank 1 is the base beast itself, hence the minus one: rank 5 gives 173206005, and its remainder
 * by 1000 is 5 again.
 */
const pen = (position: number, playerId: number, rank: number): CorralPen => ({ playerId, itemTypeId: beast + rank - 1, position });
/** Somebody of his guild. */
const other = (): number => Number(Object.keys(Logics.commonLogic.xianmengMember).find((id) => Number(id) !== Game.player.id));

/** How else they may stand. */
export const states: ScreenStates = {
  XianMengCorralDialog: {
    'all chests of the first page are taken': () => void Object.assign(xmCorralModule, { currPoints: 2000, mask: 0b11_1110, hasWorshipped: true }),
    'two beasts of others': () => void Object.assign(xmCorralModule, {
      corralArrs: { 2: pen(2, other(), 3), 4: pen(4, other(), 5) }, corralEquip: 0, corralRank: undefined, currPoints: 300, mask: 4,
    }),
  },
  XmCorralListDialog: { 'for the place of another one': () => ({ number: 1, pen: pen(1, other(), 5) }) },
};

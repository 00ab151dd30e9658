import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PackStringTable } from '#game/items/PackStringTable';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openShared } from '#game/module/screens';
import { resolver } from '#game/story/npcScreens';

/** From this VIP level on gear is resolved from anywhere. */
const RESOLVES_ANYWHERE = 5;

/** Opens where gear is taken apart; who has no right to do it from afar is asked whether he wants to go there, and reads of VIP where he does not, by the cross too. */
export function recycleGear(): void {
  if (Logics.commonLogic.viplev >= RESOLVES_ANYWHERE) return resolver.visit();
  openShared('CommonRemindDialog', {
    content: PackStringTable.huishoustar,
    cancelstr: PackStringTable.seeVip,
    okstr: PackStringTable.goNow,
    closeHandler: () => DialogUtils.show(GameFunNumber.VIP_BASE),
    okHandler: () => Logics.mapLogic.flyToNpc(resolver.npc),
  });
}

/** From this VIP level on the storage opens from anywhere. */
const STORES_ANYWHERE = 2;

export function openStorageFromAfar(): void {
  if (Logics.commonLogic.viplev >= STORES_ANYWHERE) {
    Common.dlgMgr.openByName('package', 'StorageDialog', undefined, true);
    return;
  }
  openShared('CommonRemindDialog', {
    content: PackStringTable.cangkustr,
    cancelstr: PackStringTable.seeVip,
    okstr: PackStringTable.seeCards,
    closeHandler: () => DialogUtils.show(GameFunNumber.VIP_BASE),
    okHandler: () => DialogUtils.show(GameFunNumber.VIP_CARD),
  });
}

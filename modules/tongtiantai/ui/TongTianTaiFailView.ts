import type { DungeonResult } from '#game/dungeon/dungeon';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { Logics } from '#game/Logics';
import { TongTianTaiFailViewUI } from '#layouts/tongtiantai/TongTianTaiFailViewUI';
import { tongTianTaiModule as module } from '../TongTianTaiModule';
import { TongTianTaiStringTable as T } from '../TongTianTaiStringTable';

/** The clock tries the floor again, as long as there are tries; whom somebody leads waits for him. The button leaves. */
export class TongTianTaiFailView extends TongTianTaiFailViewUI<DungeonResult> {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    const { seconds, go } = this.data!;
    const waits = (): boolean => module.left > 0 && module.isLed;
    leaveIn(this, seconds, {
      button: this.__btnclose, label: this.__labTime,
      // The try that was just lost is counted a moment later.
      text: () => (waits() ? T.waits : module.left ? T.again : DuplicateStringTable.DUPLICATE_CLOSE_MODEL),
      then: (isOver) => {
        if (!isOver || !module.left) Logics.commonduplicateLogic.toExit();
        else if (!waits()) go();
      },
    });
  }
}

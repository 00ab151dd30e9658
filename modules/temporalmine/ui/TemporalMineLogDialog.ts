/*
 * Shows what has happened to the player in the mine as a list. The dialog asks the logic for the
 * log when it is enabled and draws what is already held. On refreshUI it fills the list again from
 * logic.logInfos, and a row turns one entry into a time and a sentence.
 */
import { moneyText } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { TemporalMineLogDialogUI } from '#layouts/temporalmine/TemporalMineLogDialogUI';
import { TemporalMineLogRenderUI } from '#layouts/temporalmine/TemporalMineLogRenderUI';
import type { TemporalMineLogInfo } from '../rules';
import { TemporalMineEName, temporalMineLogic as logic } from '../TemporalMineLogic';
import { oreColor, oreName, TemporalMineStringTable as T } from '../TemporalMineStringTable';

/** What has happened to the player in the mine, the newest first. */
export class TemporalMineLogDialog extends TemporalMineLogDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.listen(TemporalMineEName.refreshUI, this.updateLogList);
    logic.toQueryLog();
    this.updateLogList();
  }

  updateLogList(): void {
    // The list gets a copy, so it does not share its array with the logic. With no entries the
    // list is empty and the label for that case is shown.
    this.__list.of<TemporalMineLogInfo>(TemporalMineLogRender).array = [...logic.logInfos];
    this.__lblNone.visible = !logic.logInfos.length;
  }
}

export class TemporalMineLogRender extends TemporalMineLogRenderUI<TemporalMineLogInfo> {
  override draw(): void {
    super.draw();
    const { time, kind, quality, playerName, amount } = this.dataSource;
    this.__lblTime.text = TimeUtils.timestampTostring(time, 'monthDayTime');
    // The kind picks the sentence, and an unknown kind gives an empty one. The placeholders are
    // filled in order: coloured ore name, player, amount.
    this.__lblDesc.innerHTML = StringUtils.format(
      T.LOGS[kind] ?? '',
      `<font color="${oreColor(quality)}">${oreName(quality)}</font>`,
      playerName,
      moneyText(amount),
    );
  }
}

/*
 * Shows the experience gathered while away and has it handed over when the view goes, whether by a
 * click, the button or the countdown.
 */
import { leaveIn } from '#game/dungeon/leaveIn';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { FindResourceExpViewUI } from '#layouts/findresource/FindResourceExpViewUI';
import { findResourceModule as module } from '../FindResourceModule';
import { AWAY, HOUR_S, MissedAct, missedRows } from '../missed';
import { FindResourceStringTable as T } from '../FindResourceStringTable';

const CLOSES_S = 10;

/** Tells who comes back what the time away has brought; however it closes, he gets it. */
export class FindResourceExpView extends FindResourceExpViewUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const row = missedRows.row(AWAY);
    this.__labText.innerHTML = StringUtils.format(T.away, TimeUtils.timeSecTostring(module.outLineTime));
    // Only whole hours count: 7300 s give 2 * the worth of one hour.
    this.__labExp.text = row ? `+${digits(module.itemNum(row) * Math.floor(module.outLineTime / HOUR_S))} EXP` : '';
    // Sent at the end of showing, so every way of closing leads through this one request.
    this.whileShown(() => module.proxy.toMissed(MissedAct.takeAway));
    this.onClick(this, () => this.close());
    leaveIn(this, CLOSES_S, { button: this.__okBtn, label: this.__labTime, text: T.closes });
  }
}

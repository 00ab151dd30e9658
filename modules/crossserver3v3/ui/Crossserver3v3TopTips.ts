import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { Crossserver3v3TopTipsUI } from '#layouts/crossserver3v3ui/Crossserver3v3TopTipsUI';
import { Crossserver3v3EName, crossserver3v3Module as module } from '../Crossserver3v3Module';
import { Crossserver3v3StringTable as T } from '../Crossserver3v3StringTable';

/** A full bar. */
const MOST = 900;
const RISE = { from: 60, to: 20, ms: 900 };

/** Score of both camps, how long the battle still lasts, and what whoever has fallen waits for. */
export class Crossserver3v3TopTips extends Crossserver3v3TopTipsUI {
  /** Server time in ms; 0 where the server does not tell it. */
  endTime = 0;

  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'clock');
    this.listen(Crossserver3v3EName.scores, this.updateInfo);
    this.updateInfo(0);
    this.every(1000, this.tick);
  }

  /** What the own camp has gained rises beside its bar. */
  updateInfo(gain: number): void {
    const { leftNum, rightNum } = module;
    this.__labLeft.text = String(leftNum);
    this.__labRight.text = String(rightNum);
    this.__barLeft.value = Math.min(1, leftNum / MOST);
    this.__barRight.value = Math.min(1, rightNum / MOST);
    if (gain <= 0) return;
    const { __labGain: label } = this;
    assign(label, { text: `+${gain}`, visible: true, y: RISE.from, alpha: 1 });
    this.tween(label, { y: RISE.to, alpha: 0 }, RISE.ms, null, () => { label.visible = false; });
  }

  private tick(): void {
    const left = Math.max(0, Math.floor((this.endTime - Common.timMgr.serverTime) / 1000));
    this.__time.visible = this.endTime > 0;
    this.__time.value = String(left);
    this.__boxFallen.visible = Logics.deathLogic.isDead;
    this.__labFallen.text = module.hasLives ? T.rises : T.isOut;
  }
}

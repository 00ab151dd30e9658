import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { standAs } from '#game/mainscreen/screenPlan';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { ComDuplicateTopViewUI } from '#layouts/common/ComDuplicateTopViewUI';

/** Counts down at the top of the screen to a time that its owner gives. What happens then is the owner's business. */
export class ComDupLicateTopView extends ComDuplicateTopViewUI {
  private endTime = 0;
  /** 0 picture and digits, 1 a line of text. */
  private type = 0;
  private stopTicking: (() => void) | null = null;

  /** The end in server time. */
  setEndTime(endTime: number, type = 0): void {
    this.endTime = endTime;
    this.type = type;
    this.start();
  }

  protected override onAwake(): void {
    super.onAwake();
    this.__time.align = 'center';
    standAs(this, 'clock');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.start();
  }

  private start(): void {
    if (!this.isPopup) return;
    const isText = this.type === 1;
    this.__labtime.visible = isText;
    this.__img.visible = this.__time.visible = !isText;
    this.stopTicking?.();
    this.stopTicking = this.every(1000, this.tick);
  }

  private tick(end: () => void): void {
    const left = this.endTime - Common.timMgr.serverTime;
    if (left < 0) {
      end();
      return;
    }
    const text = TimeUtils.timeSecTostring(Math.floor(left / 1000));
    this.__time.value = text;
    this.__labtime.innerHTML = StringUtils.format(StringTable.timeLeft, text);
  }
}

/*
 * Shows a modal message with a countdown and closes on either button or after ten seconds of
 * server time. Closing dispatches RANDOMAGAIN, which asks for a fresh name. A static reference
 * keeps one dialog at a time, and onDestroy releases the timer, the stage listeners and that
 * reference.
 */
import { EventManager } from '#core/EventManager';
import { TimerManager } from '#core/TimerManager';
import { REG } from '#engine/ClassRegistry';
import { Events } from '#engine/Events';
import { Graphics } from '#engine/Graphics';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { CreateMessageDialogUI } from '#layouts/rolecreat/CreateMessageDialogUI';
import { LanderEvent } from '../LanderEvent';
import { interfaceScale } from '../lander';

const OPEN_MS = 10_000;

/** Tells why a role was not created. However it closes, a fresh name follows. */
export class CreateMessageDialog extends CreateMessageDialogUI {
  private static shown: CreateMessageDialog | null = null;

  /** One at a time: the newest reason counts. */
  static open(reason: string): void {
    // A replaced dialog is destroyed without close(), so it dispatches no RANDOMAGAIN; only the
    // newer one will.
    CreateMessageDialog.shown?.destroy();
    const dialog = (CreateMessageDialog.shown = new CreateMessageDialog());
    dialog.text.text = reason;
    stage.addChild(dialog);
  }

  private readonly endsAt = TimerManager.Inst().serverTime + OPEN_MS;
  private readonly ticker = TimerManager.Inst().setInterval(this, this.tick, 1000);

  protected override onAwake(): void {
    super.onAwake();
    // Nothing behind it can be pressed.
    const cover = this.addChildAt(new Sprite(), 0).size(8000, 8000).pos(-4000, -4000);
    cover.mouseEnabled = true;
    Graphics.of(cover).drawRect(0, 0, 8000, 8000, '#000000', 0.4);
    for (const button of [this.ok, this.cancel]) button.on(Events.click, this, this.close);
    stage.on(Events.resize, this, this.onResize);
    this.onResize();
    this.tick();
  }

  private tick(): void {
    const left = this.endsAt - TimerManager.Inst().serverTime;
    // Whole seconds, rounded down: 9400 ms left reads 9, and anything under 1000 ms reads 0 until
    // a tick finds the time used up.
    this.time.text = `${Math.max(0, Math.floor(left / 1000))}giây sau tự động đóng`;
    if (left <= 0) this.close();
  }

  private close(): void {
    // Destroying comes first, so listeners of the event find the timer stopped and `shown` already
    // empty.
    this.destroy();
    EventManager.Inst().dispatch(LanderEvent.RANDOMAGAIN);
  }

  private onResize(): void {
    const scale = interfaceScale() * (stage.onMobile ? 1.4 : 1);
    this.scale = scale;
    this.pos((stage.width - this.width * scale) / 2, (stage.height - this.height * scale) / 2);
  }

  protected override onDestroy(): void {
    TimerManager.Inst().clearTask(this.ticker);
    stage.offAllCaller(this);
    // The check keeps an older dialog from clearing the reference to a newer one.
    if (CreateMessageDialog.shown === this) CreateMessageDialog.shown = null;
    super.onDestroy();
  }
}

REG('lander.CreateMessageDialog', CreateMessageDialog);

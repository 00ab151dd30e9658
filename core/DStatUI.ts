/*
 * Draws a small panel of live figures as `title:value` lines over a half-transparent black box.
 * `show` and `hide` put it on the stage and take it off, and between `onEnable` and `onDisable` a
 * timer calls `refresh` once a second. Each refresh reads every row anew through the `text`
 * getter.
 */
import { Graphics } from '#engine/Graphics';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Text } from '#engine/Text';
import { Tween } from '#engine/Tween';
import { LoadManager } from './LoadManager';
import { TimerManager } from './TimerManager';

interface Row {
  title: string;
  value: () => number | string;
  /** "M" and "K": bytes, shown in that unit. */
  units?: 'M' | 'K' | 'int';
}

const UPDATE_MS = 1000;

/** Figures of the running client, for developers. */
export class DStatUI extends Sprite {
  /**
   * Taken when the panel is constructed, so 'onlinetime' counts from then and goes on while the
   * panel is hidden.
   */
  private readonly startedMs = performance.now();
  private readonly lines = this.addChild(new Text());
  /**
   * Values are functions so that each refresh reads the current figure. `performance.memory`
   * exists only in some browsers; elsewhere the row shows 0.
   */
  private readonly rows: readonly Row[] = [
    { title: 'fps', value: () => TimerManager.Inst().fps },
    { title: 'tasks', value: () => TimerManager.Inst().taskCount },
    { title: 'tweens', value: () => Tween.count },
    { title: 'memory', value: () => (performance as { memory?: { usedJSHeapSize: number } }).memory?.usedJSHeapSize ?? 0, units: 'M' },
    { title: 'version', value: () => LoadManager.manifest.version ?? '' },
    { title: 'opensevertime', value: () => TimerManager.Inst().openServerTime },
    { title: 'servertime', value: () => Math.floor(TimerManager.Inst().serverTime) },
    { title: 'onlinetime', value: () => Math.floor(performance.now() - this.startedMs) },
  ];

  show(): void {
    stage.addChild(this);
  }

  hide(): void {
    this.removeSelf();
  }

  get text(): string {
    return this.rows.map(({ title, value, units }) => `${title}:${inUnits(value(), units)}\n`).join('');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.mouseEnabled = false;
    // Fills the panel at once instead of leaving it blank until the first interval has passed.
    this.refresh();
    TimerManager.Inst().setInterval(this, this.refresh, UPDATE_MS);
  }

  protected override onDisable(): void {
    super.onDisable();
    TimerManager.Inst().clearAll(this);
  }

  private refresh(): void {
    // What has come to the page since lies above.
    if (stage.getChildIndex(this) < stage.numChildren - 1) stage.addChild(this);
    this.lines.color = '#ffffff';
    this.lines.text = this.text;
    // The box is measured from the text, so the text must be set first; without `clear` the
    // half-transparent boxes would pile up and darken.
    Graphics.of(this).clear().drawRect(0, 0, this.lines.width + 8, this.lines.height, '#000000', 0.5);
  }
}

/**
 * Dividing by a hundredth of the unit, flooring and dividing by 100 cuts to two decimals:
 * 5,000,000 bytes give 476, then '4.76 M'. 'int' and no unit print the value as it is.
 */
function inUnits(value: number | string, units: Row['units']): string {
  if (units === 'M') return `${Math.floor(Number(value) / 10485.76) / 100} M`;
  if (units === 'K') return `${Math.floor(Number(value) / 10.24) / 100} K`;
  return String(value);
}

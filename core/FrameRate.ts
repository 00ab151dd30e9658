import { frames } from '#engine/frames';
import { CoreEvent } from './CoreEvent';
import { EventManager } from './EventManager';
import { PerformanceParam } from './PerformanceParam';

/** Counts the frames of each second, and announces the picture quality that a steady rate allows. */
export class FrameRate {
  /** Frames drawn in the last full second. */
  fps = 0;
  private startedAt = frames.time;
  private frames = 0;
  private high = 0;
  private normal = 0;
  private low = 0;

  /** After a pause that says nothing of the device. */
  restart(): void {
    this.startedAt = frames.time;
    this.frames = 0;
  }

  /** Called once a frame. */
  count(): void {
    if (!frames.isDrawn) return;
    this.frames += 1;
    const elapsed = frames.time - this.startedAt;
    if (elapsed < 1000) return;
    this.fps = Math.round((1000 * this.frames) / elapsed);
    this.restart();
    if (this.fps <= PerformanceParam.LowQulityFps) {
      this.low -= 1;
      this.high -= 1;
      this.normal -= 1;
    } else {
      this.low = 0;
      this.normal += 1;
      this.high += this.fps >= PerformanceParam.HighQulityFps ? 1 : -1;
    }
    if (this.high >= 10) this.announce(PerformanceParam.HighQulity);
    else if (this.low <= -30) this.announce(PerformanceParam.LowQulity);
    else if (this.normal >= 10) this.announce(PerformanceParam.NormalQulity);
  }

  private announce(quality: number): void {
    this.reset();
    EventManager.Inst().dispatch(CoreEvent.gamequality, quality);
  }

  /** Forgets how steady the rate has been. */
  reset(): void {
    this.high = 0;
    this.normal = 0;
    this.low = 0;
  }
}

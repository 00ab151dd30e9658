import { reportError } from '#engine/reportError';
import { page } from './page';
import { TimerManager } from './TimerManager';
import { WebParam } from './WebParam';

interface TrackingRecord {
  /** The event's number / 10000, or "error". */
  category: number | string;
  subcat: number;
  action: string;
  label: string;
  value: number | string;
}

const MOST_WAITING = 100;
const MOST_AT_ONCE = 20;
const SEND_AFTER_MS = 5000;

/** Reports the way through start, login and connection to functions of the host page, where the page has them. */
export class TrackingManager {
  private static instance: TrackingManager | undefined;
  static Inst(): TrackingManager {
    return (TrackingManager.instance ??= new TrackingManager());
  }

  private queue: TrackingRecord[] = [];
  private last: TrackingRecord | null = null;
  private sendTask = -1;

  /** Queues an event; the same one twice in a row counts once. */
  trackEvent(event: number, action: string, label: string, value: number | string = 0): void {
    const { last } = this;
    if (this.queue.length > MOST_WAITING) return;
    if (last?.subcat === event && last.action === action && last.label === label && last.value === value) return;
    this.last = { category: event / 10000, subcat: event, action, label, value };
    this.queue.push(this.last);
    if (this.sendTask < 0) this.sendTask = TimerManager.Inst().setTimeout(this, this.send, SEND_AFTER_MS);
  }

  /** A page view, at once. */
  trackPV(path: string): void {
    this.externalCall('logTrackPV', [path]);
  }

  /** An error, at once. */
  trackInTime(action: string, label: string, value: number | string = '', event = 0): void {
    this.externalCall('logTrackEvent', [{ category: 'error', subcat: event, action, label, value } satisfies TrackingRecord]);
  }

  /** The record of the role-creation page; the values given are not part of it. */
  uploadTARecord(type: number, _names?: readonly string[], _values?: readonly unknown[]): void {
    const { platform, server, roleselectType } = WebParam.Inst();
    const record = {
      platform_id: platform, server_id: server, total_yuanbao: 0, fight_power: 0, level: 1, realm: 0, emoney_amount: 0,
      emoney2_amount: 0, event_name: 'create_page', page_type: roleselectType,
    };
    if (type === 2) this.dataStatistics('TALogin', record);
    this.dataStatistics('TATrackEvent', record);
  }

  /** Calls a function of the page, if it has it. Developers' pages send nothing. */
  externalCall(name: string, argument: unknown): void {
    if (!page.debug) this.dataStatistics(name, argument);
  }

  dataStatistics(name: string, argument: unknown): void {
    const operation = (globalThis as unknown as Record<string, unknown>)[name];
    if (typeof operation !== 'function') return;
    try {
      operation(argument);
    } catch (error) {
      reportError(`the page's ${name} failed`, error);
    }
  }

  /** What is too much for one call goes with the next accepted event. */
  private send(): void {
    this.sendTask = -1;
    this.externalCall('logTrackEvent', this.queue.splice(0, MOST_AT_ONCE));
  }
}

import { CommonPool } from '#core/CommonPool';
import { buffs } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { StatusType } from './StatusType';

/** Type, value, keep (ms of a period), times (periods), level, param: as a status message carries them. */
type StatusEntry = readonly number[];

/** Whoever has so many periods left keeps the status until it is taken away. */
const ENDLESS = 13046400;

/** One status that an actor carries. */
export class StatusCell {
  /** Serious up to this type, and besides these: kept even for actors whose other statuses are ignored. */
  static readonly SERIOUR_BUFF_MAX = 201;
  static readonly EXTRA_SERIOUS_BUFF_ARR: readonly number[] = [537, 520, StatusType.countdown, StatusType.lives];
  /** How a value is shown: as it is, in hundredths of a percent, in percent. */
  static readonly STATUS_VALUETYPE_ONE = 1;
  static readonly STATUS_VALUETYPE_TWO = 2;
  static readonly STATUS_VALUETYPE_THREE = 3;
  static readonly STATUS_MONSTER_BUFF: readonly number[] = [901];
  /** Always listed on the main screen, active or not. */
  static readonly CONST_BUFF: readonly number[] = [118, 10029, 10031];

  private static readonly pool = new CommonPool(StatusCell, 10, 240, 10);
  static fromSegmentString(entry: StatusEntry): StatusCell {
    const cell = StatusCell.pool.request();
    cell.updateFromSegmentString(entry);
    return cell;
  }
  static release(cell: StatusCell): void {
    StatusCell.pool.release(cell);
  }

  /** It counts down and shows its remaining time. */
  needLoop = true;
  cacheStatus = 0;
  type = 0;
  value = 0;
  keep = 0;
  times = 0;
  level = 0;
  param = 0;
  roleid = 0;
  /** Ms that all periods take. */
  duration = 0;
  /** Server time in ms at which it ends; 0 when it stays until it is taken away. */
  endsAt = 0;

  get buffDB() {
    return buffs.row(this.type);
  }

  /** Tells whether anything that counts has changed. */
  updateFromSegmentString([type, value, keep, times, level, param]: StatusEntry): boolean {
    // Endless statuses count their periods down without anybody having to know.
    const isSame = type === this.type && value === this.value && keep === this.keep && level === this.level && param === this.param
      && (times === this.times || times >= ENDLESS);
    this.type = type;
    this.value = value;
    this.keep = keep;
    this.times = times;
    this.level = level;
    this.param = param;
    this.duration = times > 0 ? times * keep : keep;
    this.endsAt = this.duration > 0 && times < ENDLESS ? Common.timMgr.serverTime + this.duration : 0;
    return !isSame;
  }

  reset(): void {
    this.needLoop = true;
    this.type = this.value = this.keep = this.times = this.level = this.param = this.roleid = this.duration = this.endsAt = 0;
  }
}

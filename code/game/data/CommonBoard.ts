import { frames } from '#engine/frames';
import { bossRowId } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { LogicBase } from '#game/LogicBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { BaseAttribute } from './BaseAttribute';
import { Followed } from './Followed';
import { published, type PublishedName, type PublishedValues } from './published';

/** The kinds of unlock conditions that compare the power of treasures, looks and single lines. */
const LINE_POWERS = [11, 18];

/** Every published value is a member; setting it tells those who wait for it. */
const Board = class extends LogicBase {} as unknown as new () => LogicBase & PublishedValues;

/**
 * The board on which features leave values for one another, and the counters that the server keeps for all of them.
 */
export class CommonBoard extends Board {
  /** The server's counters by type. */
  readonly commonData: Record<number, number> = {};

  private readonly values = startValues();
  /** Published values by name, counters by type, unlock conditions by kind. */
  protected readonly followed = new Followed<PublishedName | number | `kind ${number}`>();
  private lastSingle = '';

  constructor() {
    super();
    const bus = Common.evtMgr;
    bus.listen(ModuleEvent.commonConditionChange, this, (kind) => this.followed.changed(`kind ${kind}`));
    bus.listen(ModuleEvent.ATTRIBUTEMAP, this, this.onAttributeMap);
    bus.listen(ModuleEvent.setBossRefreshTime, this, this.onBossRefreshTime);
    bus.listen(ModuleEvent.tocommonteambossinfo, this, this.onTerritory);
  }

  /** The realm level under the name that older screens read. */
  get moxiuLev(): number {
    return this.realmlevel;
  }

  set moxiuLev(level: number) {
    this.realmlevel = level;
  }

  /** The one way to change a published value: tells its listeners unless nothing changed. */
  publish<K extends PublishedName>(name: K, value: PublishedValues[K]): void {
    // A list or map may have been changed in place before it is handed over again.
    if (value === this.values[name] && typeof value !== 'object') return;
    this.values[name] = value;
    this.followed.changed(name);
    const { raises, kinds } = published[name];
    for (const notification of raises ?? []) Common.evtMgr.dispatch(notification, value);
    for (const kind of kinds ?? []) Common.evtMgr.dispatch(ModuleEvent.commonConditionChange, kind);
  }

  read<K extends PublishedName>(name: K): PublishedValues[K] {
    this.followed.read(name);
    return this.values[name] as PublishedValues[K];
  }

  // ---- The server's counters

  /** Takes "1-" with all counters, "type|value " each, or "2-" with one that has changed. */
  onQueryAllData(text: string): void {
    const tag = Number(text.slice(0, text.indexOf('-')));
    const body = text.slice(text.indexOf('-') + 1);
    if (tag === 1) {
      // Every entry ends with a blank; what follows the last one is no entry.
      for (const entry of body.split(' ').slice(0, -1)) this.store(entry);
      Common.evtMgr.dispatch(ModuleEvent.commondata_init);
    } else if (tag === 2) {
      const type = this.store(body);
      if (body !== this.lastSingle) Common.evtMgr.dispatch(ModuleEvent.commondata_change, type);
      this.lastSingle = body;
    }
    Common.evtMgr.dispatch(ModuleEvent.conditionchanged_rein);
    Common.evtMgr.dispatch(ModuleEvent.moxiuwarning);
    Common.evtMgr.dispatch(ModuleEvent.commonConditionChange, 10);
  }

  getDataByType(type: number): number {
    this.followed.read(type);
    return this.commonData[type] ?? 0;
  }

  private store(entry: string): number {
    const [type, value] = entry.split('|').map(Number);
    if (!Number.isFinite(type) || !Number.isFinite(value) || this.commonData[type] === value) return type;
    this.commonData[type] = value;
    this.followed.changed(type);
    return type;
  }

  private onAttributeMap(members: Record<number, BaseAttribute>, funID: number): void {
    if (members[funID]) this.attributeMap[funID] = members[funID];
    // A login brings hundreds of these.
    frames.callLater(this, this.tellLinePowers);
  }

  private tellLinePowers(): void {
    for (const kind of LINE_POWERS) Common.evtMgr.dispatch(ModuleEvent.commonConditionChange, kind);
  }

  private onTerritory(monster = 0, flag = 0): void {
    this.factiomonsterInfo = monster;
    this.factionFlagInfo = flag;
  }

  private onBossRefreshTime(bossId: number, time: number): void {
    const row = bossRowId(bossId);
    // Each login tells hundreds that are known.
    if (this.killBossTime?.[row] !== time) this.killBossTime = { ...this.killBossTime, [row]: time };
  }
}

const names = Object.keys(published) as PublishedName[];

function startValues(): Record<PublishedName, unknown> {
  return Object.fromEntries(names.map((name) => [name, published[name].start()])) as Record<PublishedName, unknown>;
}

for (const name of names) {
  Object.defineProperty(Board.prototype, name, {
    get(this: CommonBoard) {
      return this.read(name);
    },
    set(this: CommonBoard, value: never) {
      this.publish(name, value);
    },
  });
}

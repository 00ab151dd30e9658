import { frames } from '#engine/frames';
import type { Line } from '#game/activity/contentTypes';
import { goal, Occasion } from '#game/activity/Occasion';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { dungeon } from '#game/dungeon/dungeon';
import { stageOf } from '#game/dungeon/dungeonTables';
import { fightChecks, goFight } from '#game/dungeon/goFight';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { whenCalm } from '#game/module/openUnasked';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import type { ValueOf } from '#game/net/record';
import { StringUtils } from '#game/utils/StringUtils';
import { eventAt, FLIGHT_FIGHT, FLIGHT_STAGED, type FlightEvent, flightEvents, STAGES, stagesOf } from './flight';
import type { FlySwordProxy } from './FlySwordProxy';
import type { flightInfo, flightReached } from './FlySwordRecords';

/** An event of the day, at its height. */
interface EventOfDay {
  height: number;
  row: FlightEvent;
  /** Stages won. */
  progress: number;
  isTaken: boolean;
}

const trace = 'flysword.FlyBossTrace';
const STAGE = 'Đã qua chặng %1/%2';
const PRIZE = 'Phần thưởng đang chờ ở trang Ngự Kiếm';
const BACK_MS = 2000;
const LINES = { height: '%1 · %2 m', stages: '%1 · %2 chặng', fight: 'Đi đấu' };

/** The flight: the higher somebody flies in a day, the more he finds and meets. */
export class FlySwordFly {
  readonly dungeons = [
    dungeon(FLIGHT_FIGHT, { trace, won: { text: () => PRIZE } }),
    dungeon(FLIGHT_STAGED, { trace, won: { seconds: 10, then: 'next', clockLeaves: true, text: (id) => stageText(eventAt(stageOf(id)).stage) } }),
  ];
  /** The fights of the day: how far it is to each, then how far the player is in it, and what it brings. */
  readonly fights = new Occasion({
    fun: GameFunNumber.FLYSWORDFLY,
    lines: () => this.events.filter(({ row }) => stagesOf(row)).map((event) => this.lineOf(event)),
  });
  private readonly followed = new Followed<'flight'>();
  private metres = 0;
  private today: readonly EventOfDay[] = [];
  /** Events that the player has not read of yet: one is told after the other. */
  private readonly untold: ValueOf<typeof flightReached>[] = [];
  private isTelling = false;
  /** The player is on his way to a fight: what else there is to tell he reads when he is back. */
  private readonly entry = new AwaitedAnswer(() => this.tellNext());

  constructor(private readonly proxy: FlySwordProxy) {}

  get height(): number {
    this.followed.read('flight');
    return this.metres;
  }

  /** The events of the day, the lowest first. */
  get events(): readonly EventOfDay[] {
    this.followed.read('flight');
    return this.today;
  }

  /** Fights that were met and not won yet, or whose prize was not taken. */
  get waiting(): readonly EventOfDay[] {
    return this.events.filter((event) => event.height <= this.height && stagesOf(event.row) && !event.isTaken);
  }

  isCompelete({ row, progress }: EventOfDay): boolean {
    return progress >= stagesOf(row);
  }

  private lineOf(event: EventOfDay): Line {
    const { row, height, progress, isTaken } = event;
    const stages = stagesOf(row);
    const isMet = this.height >= height;
    const isStaged = isMet && stages > 1;
    return goal({
      words: StringUtils.format(isStaged ? LINES.stages : LINES.height, row.eventname, isStaged ? stages : height),
      have: isStaged ? progress : this.height,
      need: isStaged ? stages : height,
      prize: row.eventreward,
      isTaken,
      take: () => this.proxy.toGetAward(row.id),
      // What is met is fought first.
      ...(isMet && !this.isCompelete(event) && { label: LINES.fight, cells: 0, refusal: undefined, take: () => this.go(row) }),
    });
  }

  /** Goes to what an event is about: the fight, or another feature. One that is closed says so. */
  go(row: FlightEvent): void {
    if (stagesOf(row)) {
      return void goFight([fightChecks.alive, fightChecks.mayFly], () => {
        this.entry.ask();
        this.proxy.toEnterDup(row.id);
      });
    }
    const [fun, value] = (row.linkid ?? '').split('|');
    if (Number(fun) && Logics.distributeLogic.isFunctionOpen(Number(fun), 'tell')) DialogUtils.show(Number(fun), value ?? null);
  }

  /** The player has left a fight: a little later he sees what it brought, unless he has something else before him. */
  cameBack(): void {
    this.entry.came();
    Common.timMgr.setTimeout(this, () => whenCalm(() => {
      if (Logics.commonduplicateLogic.isRunning) return;
      DialogUtils.show(GameFunNumber.FLYSWORDFLY);
      this.tellNext();
    }), BACK_MS);
  }

  /** The player has read of an event. */
  onTold(): void {
    this.isTelling = false;
    frames.once(1, this, this.tellNext);
  }

  /** When the player has nothing else before him. */
  private tellNext(): void {
    if (this.isTelling || !this.untold.length) return;
    this.isTelling = true;
    whenCalm(() => {
      if (this.entry.isAwaited) this.isTelling = false;
      else Common.dlgMgr.openByName('flysword', 'FlySwordAwardDialog', this.untold.shift());
    });
  }

  // ---- what the server tells; an event that no table has is left out

  onQueryInfo({ height, events }: ValueOf<typeof flightInfo>): void {
    this.metres = height;
    this.today = events.flatMap(({ event, ...told }) => {
      const row = flightEvents.row(event);
      return row ? [{ ...told, row }] : [];
    });
    this.followed.changed('flight');
  }

  onClimbed(height: number): void {
    this.metres = height;
    this.followed.changed('flight');
  }

  onReached(heights: ValueOf<typeof flightReached>): void {
    this.onClimbed(heights.eventH);
    this.untold.push(heights);
    this.tellNext();
  }
}

const stageText = (stage: number): string => (stage < STAGES ? StringUtils.format(STAGE, stage, STAGES) : PRIZE);

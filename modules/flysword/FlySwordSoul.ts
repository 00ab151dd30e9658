/*
 * Keeps the state of the swords' soul and decides what may be raised, evolved or learned. The
 * server's answers fill the evolution, the skill and the levels of the parts. Refusals are worked
 * out from these, and both the dot on the page and the requests depend on them.
 */
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Collected } from '#game/looks/Collected';
import { nextStep } from '#game/looks/collection';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { can, costs, type Refusal, shortOf } from '#game/shop/costs';
import type { FlySwordProxy } from './FlySwordProxy';
import type { soulInfo } from './FlySwordRecords';
import { canEvolve, openLevel, soulParts, soulSkill } from './soul';

const TEXTS = {
  asleep: 'Kiếm hồn còn đang ngủ, hãy đánh thức trước',
  waits: 'Đang chờ Đại Tiến Hóa',
  top: 'Kiếm hồn đã đạt cấp cao nhất',
  notReady: 'Cả ba phần phải đầy cấp mới Đại Tiến Hóa được',
  skillTop: 'Kỹ năng đã đạt cấp cao nhất',
};

/** The soul of the swords: three parts whose levels a great evolution opens by tens, and a skill. */
export class FlySwordSoul {
  private readonly followed = new Followed<'soul'>();
  /**
   * Asleep until the server has answered.
   */
  private evolution = -1;
  private skill = 0;
  readonly parts: Collected<ReturnType<typeof soulParts.rows.rows>[number]> = new Collected(soulParts, {
    raise: (part) => this.proxy.toEvolution(part),
    bar: (part) => this.barOf(part),
  }, { joins: 'role', id: GameFunNumber.FLYSWORDSOUL });

  constructor(private readonly proxy: FlySwordProxy) {}

  /** Great evolutions since it was woken; -1 while it sleeps. */
  get bigLv(): number {
    this.followed.read('soul');
    return this.evolution;
  }

  get active(): boolean { return this.bigLv >= 0; }

  get skillLv(): number {
    this.followed.read('soul');
    return this.skill;
  }

  /**
   * A part that is not owned counts as level 0.
   */
  level(part: number): number { return this.parts.own(part)?.star ?? 0; }

  /**
   * Sleep comes first, then the top level, then a part that has reached the level opened so far
   * and waits for a great evolution. Undefined leaves the part free to be raised.
   */
  private barOf(part: number): string | undefined {
    if (!this.active) return TEXTS.asleep;
    if (!nextStep(soulParts, part, this.parts.own(part))) return TEXTS.top;
    return this.level(part) >= openLevel(this.bigLv) ? TEXTS.waits : undefined;
  }

  evolveRefusal(): Refusal | undefined {
    return canEvolve(this.bigLv, (part) => this.parts.own(part)) ? undefined : TEXTS.notReady;
  }

  skillRefusal(): Refusal | undefined {
    if (!this.active) return TEXTS.asleep;
    // Levels have a row each, so no row after the present level means the top.
    const next = soulSkill.row(this.skillLv + 1);
    return next ? shortOf(costs(next)) : TEXTS.skillTop;
  }

  /**
   * True if just one thing can be done: raise a part, evolve or learn.
   */
  get waits(): boolean {
    return this.parts.ready().length > 0 || can(this.evolveRefusal()) || can(this.skillRefusal());
  }

  evolve(): void {
    if (can(this.evolveRefusal(), 'tell')) once(() => this.proxy.toBigEvolution());
  }

  learn(): void {
    if (can(this.skillRefusal(), 'tell')) once(() => this.proxy.toLearnMagic());
  }

  // ---- what the server tells

  onQueryInfo({ parts, evolution, skill }: ValueOf<typeof soulInfo>): void {
    // Set before onBigEvolution, which reports the change for both, so nobody reads the old skill
    // beside the new evolution.
    this.skill = skill;
    this.onBigEvolution(evolution);
    // The list counts from 0 and parts from 1: levels 10, 9, 8 go to parts 1, 2, 3.
    parts.forEach((level, i) => this.onEvolution(i + 1, level));
  }

  onEvolution(part: number, level: number): void {
    if (soulParts.rows.row(part)) this.parts.put(part, { star: level });
  }

  onBigEvolution(evolution: number): void {
    // The server counts the waking as 1: 0 becomes -1, asleep; 1 becomes 0, awake; 3 becomes 2.
    this.evolution = evolution - 1;
    this.followed.changed('soul');
  }

  onLearnMagice(level: number): void {
    this.skill = level;
    this.followed.changed('soul');
  }
}

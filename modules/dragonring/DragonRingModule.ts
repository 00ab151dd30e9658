import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { type CollectionForm, stepOf } from '#game/looks/collection';
import { TheirCollected } from '#game/looks/TheirCollected';
import type { LookLine } from '#game/looks/LookLine';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { DragonRingProxy } from './DragonRingProxy';
import { cast, castBar, starBar, starred } from './rings';

interface RingPart {
  part: number;
  star: number;
  castLev: number;
}

/** The divine ring: each of its eight parts gains stars and is cast. */
export class DragonRingModule extends ModuleBase {
  protected override readonly icon = F.DRAGONRING;
  readonly proxy = new DragonRingProxy(this);
  readonly stars: Collected = new Collected(
    starred,
    { raise: (part) => this.proxy.toUpStar(part), bar: (part) => starBar(part, this.starOf) },
    { joins: 'role', id: F.DRAGONRING },
  );
  readonly casts: Collected = new Collected(
    cast,
    { raise: (part) => this.proxy.toCastLev(part), bar: (part) => castBar(part, this.starOf) },
    { joins: 'role', id: F.DRAGONRING, part: 1 },
  );

  readonly starLine = lineOf('Tăng Sao', starred, this.stars, { told: starsTold, bar: (part) => starBar(part, this.starOf) });
  readonly castLine = lineOf('Đúc Rồng', cast, this.casts, { told: castTold, bar: (part) => castBar(part, this.starOf) });

  /** The same pages of another player. */
  linesOf(playerId: number): Pick<DragonRingModule, 'starLine' | 'castLine'> {
    const partOf = (part: number) => {
      Logics.profileLogic.follow(playerId);
      return Logics.profileLogic.getotherPlayerDragonRing(playerId)?.info[part];
    };
    const starOf = (part: number): number => partOf(part)?.star ?? 0;
    const stars = new TheirCollected(starred, (part) => ({ star: starOf(part) }));
    const casts = new TheirCollected(cast, (part) => ({ star: partOf(part)?.castLev ?? 0 }));
    return {
      starLine: lineOf('Tăng Sao', starred, stars, { told: starsTold, bar: (part) => starBar(part, starOf) }),
      castLine: lineOf('Đúc Rồng', cast, casts, { told: castTold, bar: (part) => castBar(part, starOf) }),
    };
  }

  readonly hub = hub(F.DRAGONRING, [
    { fun: F.DRAGONRINGUPSTAR, name: 'Tăng Sao', page: 'dragonring.DragonRingUpStarView', dot: () => this.stars.ready().length > 0 },
    { fun: F.DRAGONRINGSHENZHU, name: 'Đúc Rồng', page: 'dragonring.DragonRingShenZhuView', dot: () => this.casts.ready().length > 0 },
  ]);

  protected override registerUI(): void {
    this.hub.register('dragonring.DragonRingDialog');
  }

  override loginOk(): void {
    // What the player has reached counts until it is told anew.
    for (const { id } of starred.rows.rows()) if (!this.stars.own(id)) this.keep({ part: id, star: 0, castLev: 0 });
    this.proxy.toQueryInfo();
  }

  readonly starOf = (part: number): number => this.stars.own(part)?.star ?? 0;

  onParts(parts: readonly RingPart[]): void {
    for (const part of parts) this.keep(part);
  }

  onStar(part: number, star: number): void {
    this.keep({ part, star, castLev: this.casts.own(part)?.star ?? 0 });
  }

  onCast(part: number, castLev: number): void {
    this.keep({ part, star: this.starOf(part), castLev });
  }

  /** Of a part that does not exist nothing is kept. */
  private keep({ part, star, castLev }: RingPart): void {
    if (!starred.rows.row(part)) return;
    this.stars.put(part, { star });
    this.casts.put(part, { star: castLev });
    Logics.commonLogic.dragonRingType = { ...Logics.commonLogic.dragonRingType, [part]: { star, castLev } };
  }
}

const starsTold = (star: number): string => `${star} Sao`;
const castTold = (level: number): string => `Cấp đúc ${level}`;

interface Told {
  /** How far a part is. */
  told(level: number): string;
  /** Why it cannot grow yet. */
  bar?(part: number): string | undefined;
}

/** What a page shows: the skill is that of the present level, before the first one that of the next. */
function lineOf(name: string, form: CollectionForm, collected: Collected, { told, bar }: Told): LookLine {
  const levelOf = (part: number): number => collected.own(part)?.star ?? 0;
  // Of one that sleeps there is nothing to tell.
  const toldOf = (part: number): string => (levelOf(part) ? told(levelOf(part)) : '');
  return {
    name, collected, stars: { growing: name },
    aboutOf: (part) => bar?.(part) ?? toldOf(part),
    list: {
      // All parts are there from the start, but sleep.
      isLit: (part) => levelOf(part) > 0,
      noteOf: (part) => (bar?.(part) ? 'Chưa mở' : toldOf(part)),
    },
    skillsOf(part) {
      const level = levelOf(part);
      const { magic = 0 } = (stepOf(form, part, level) ?? stepOf(form, part, level + 1) ?? {}) as { magic?: number };
      if (!magic) return [];
      // Not every star makes it better, but each works on it.
      const [own, top] = [SkillUtils.getSkillLevel(magic), SkillUtils.getSkillMaxLevel(magic)];
      const needDesc = !level ? `${name} để kích hoạt` : own < top ? `${name} để nâng cấp` : '';
      return [{ id: magic, isActive: level > 0, grown: level, needDesc, note: level ? `${own}/${top}` : '' }];
    },
  };
}

export const dragonRingModule = new DragonRingModule();

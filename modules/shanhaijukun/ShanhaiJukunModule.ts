/*
 * Holds the state of the player's Kun and turns the server's answers into levels, events and
 * dialogs. A raise or a change of look leaves through the callbacks of the three collections to
 * the proxy, and the levels move only when the answer comes back to one of the `on` methods. Those
 * put the new level into its collection, and some then tell the page or open the dialog of a new
 * level. Star, skill and look levels live in the collections; the figure and the two devouring
 * levels are plain fields here.
 */
import { Common } from '#game/Common';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import type { LookLine } from '#game/looks/LookLine';
import type { Figure } from '#game/looks/Showcase';
import type { NewFigure } from '#game/looks/ui/NewFigureDialog';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import type { ValueOf } from '#game/net/record';
import { digits } from '#game/utils/StringsCommonUtils';
import { KUN, kun, kunSteps, looks, maxStar, nameOf, SKILL, skill } from './kun';
import { ShanhaijukunEName } from './ShanhaiJukunEName';
import { ShanhaiJukunProxy } from './ShanhaiJukunProxy';
import type { kunState } from './ShanhaiJukunRecords';

const { SHANHAITUNSHI } = F;
const SECONDS = 10;

/** The giant Kun: it is fed star by star, has a skill, and looks of which one is worn. */
export class ShanhaiJukunModule extends ModuleBase {
  readonly proxy = new ShanhaiJukunProxy(this);
  readonly kun = new Collected(kun, { raise: () => this.proxy.toUpStar() }, { joins: 'mountainSea', id: SHANHAITUNSHI });
  readonly looks = new Collected(
    looks,
    { raise: (look) => this.proxy.toUnrealUpLev(look), wear: (look) => this.proxy.toUnrealByType(look) },
    { joins: 'mountainSea', id: SHANHAITUNSHI, part: 1 },
  );
  readonly skill = new Collected(skill, { raise: () => this.proxy.toUpLevelSkill() }, { joins: 'mountainSea', id: SHANHAITUNSHI, part: 2 });
  override readonly dots = new Dots(SHANHAITUNSHI, {
    star: () => this.kun.canRaise(KUN),
    skill: () => this.skill.canRaise(SKILL),
    looks: () => this.looks.ready(),
  });

  /**
   * This part is replaced by each state and star answer, while the next field grows with the
   * looks. The page shows the sum of both.
   */
  devouringlevel = 0;
  devouringlevelalways = 0;
  /** The monster type whose figure it has now. */
  rid = 0;

  /** What the page of the looks shows. */
  readonly line: LookLine = {
    name: 'Hình thái Côn', collected: this.looks, stars: { growing: 'Tăng Cấp' }, figureOf: (look) => figureOf(looks.rows.row(look)!.rid),
    // Level 3 of 10 reads "Cấp 3/10"; a look without `maxlev` reads just "Cấp 3", and one not
    // owned counts as level 0.
    aboutOf: (look) => {
      const { maxlev } = looks.rows.row(look)!;
      return `Cấp ${this.looks.own(look)?.star ?? 0}${maxlev ? `/${maxlev}` : ''}<br/>Mỗi cấp thêm 1 cấp Thôn Phệ`;
    },
  };

  override loginOk(): void {
    // While the function is closed nothing is set up or asked, so the Kun stays unowned and `id`
    // reads 0.
    if (!Logics.distributeLogic.isFunctionOpen(SHANHAITUNSHI)) return;
    this.looks.renew();
    // It and its skill are there from the start.
    if (!this.kun.own(KUN)) {
      this.keep(0);
      this.onSkill(0);
    }
    this.proxy.toQueryInfo();
    this.proxy.toQueryUnreal();
  }

  /** Ten times its level, and its stars. */
  get id(): number {
    // 27 means level 2 with 7 stars. Before anything is kept it is 0.
    return this.kun.own(KUN)?.star ?? 0;
  }

  onState({ id, devouringlevel, devouringlevelalways, skillId, rid, look }: ValueOf<typeof kunState>): void {
    this.devouringlevel = devouringlevel;
    this.devouringlevelalways = devouringlevelalways;
    this.rid = rid;
    this.looks.putWorn(look);
    this.onSkill(skillId);
    this.keep(id);
  }

  onStar(id: number, devouringlevel: number): void {
    // Has to be read before `keep`, because `id` is a getter over the collection that `keep`
    // changes.
    const before = { id: this.id, devours: this.devouringlevel };
    this.devouringlevel = devouringlevel;
    this.keep(id);
    // Going from 19 to 20 changes the level from 1 to 2 and opens the dialog; from 17 to 18 it
    // does not. A step from 0 opens none, whatever it reaches.
    const isNewLevel = before.id > 0 && Math.floor(before.id / maxStar) !== Math.floor(id / maxStar);
    // Sent after `keep`, since the page reads the new `id` in its listener.
    Common.evtMgr.dispatch(ShanhaijukunEName.refreshUpStar);
    if (isNewLevel)
      this.celebrate(`Cự Côn cấp ${Math.floor(id / maxStar)}`, this.rid, this.kun.totals[KUN], kunSteps.row(id), [
        `Thôn Phệ cấp ${devouringlevel}`,
        devouringlevel - before.devours,
      ]);
  }

  onSkill(id: number): void {
    // The told id is 1000 times the skill plus its level, so 8002003 leaves level 3.
    this.skill.put(SKILL, { star: id % 1000 });
  }

  onSkillRaised(id: number): void {
    // Taken before `onSkill` overwrites it; otherwise the comparison below would find no change.
    const before = this.skill.own(SKILL)?.star ?? 0;
    this.onSkill(id);
    // It may be told twice.
    if (id % 1000 !== before) Common.evtMgr.dispatch(ShanhaijukunEName.refreshUpSkill);
  }

  /** Of a look that no table has nothing is kept. */
  onLooks(told: readonly { dwKunType: number; dwUnrealLev: number }[]): void {
    for (const { dwKunType, dwUnrealLev } of told) if (looks.rows.row(dwKunType)) this.looks.put(dwKunType, { star: dwUnrealLev });
  }

  onLook(look: number, level: number): void {
    const row = looks.rows.row(look);
    if (!row) return;
    // Each level of a look devours one more.
    this.devouringlevelalways += level - (this.looks.own(look)?.star ?? 0);
    // Put only after the difference above is reckoned: level 3 told over a kept 2 adds 1, and the
    // same answer told again adds 0.
    this.looks.put(look, { star: level });
    this.celebrate(`${nameOf(row)} cấp ${level}`, row.rid, this.looks.totals[look], row, [`Thôn Phệ cấp ${level}`, 1]);
  }

  onWorn(look: number): void {
    const row = looks.rows.row(look);
    if (!row) return;
    // The figure follows the look at once, without waiting for another state answer.
    this.rid = row.rid;
    this.looks.putWorn(look);
  }

  private keep(id: number): void {
    // The star is kept twice, here for other logic and in the collection; writing both in one
    // place keeps them equal.
    Logics.commonLogic.shanhaiJukunStar = id;
    this.kun.put(KUN, { star: id });
  }

  /** What it is worth now stands in its own total, at the last level too; `step`: what each star or level adds. */
  private celebrate(
    name: string,
    rid: number,
    { atk, def, life }: BaseAttribute,
    step: Partial<Record<'atk' | 'def' | 'life', number>> | undefined,
    [devours, more]: [string, number],
  ): void {
    // Zero, a negative or a missing value gives no green text, so an absent `step` leaves only the
    // totals.
    const added = (value = 0): string => (value > 0 ? ` <font color='#6bff1b'>+${digits(value)}</font>` : '');
    openShared('NewFigureDialog', {
      title: 'Thăng Cấp',
      name,
      figure: figureOf(rid),
      text: `Công +${digits(atk)}${added(step?.atk)}   Thủ +${digits(def)}${added(step?.def)}   HP +${digits(life)}${added(step?.life)}<br/>${devours}${added(more)}`,
      seconds: SECONDS,
      isBrief: true,
    } satisfies NewFigure);
  }
}

/**
 * Declared below the class that uses it, which works because the class calls it only from methods
 * and callbacks, after the module has loaded.
 */
const figureOf = (rid: number): Figure => ({ code: 6, id: rid, place: { heightui: 130 } });

export const module = new ShanhaiJukunModule();

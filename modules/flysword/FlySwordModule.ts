/*
 * Holds what the player has of flying swords and shows it on the four pages of one hub. Requests
 * go out through the proxy, which the soul, the villa and the flight share; its answers come back
 * to the `on...` methods here and in those three. Stars are kept in `swords` and learned suit
 * skills in `learned`, and the pages, dots and refusals are worked out from them whenever they are
 * asked for. Nothing changes when a request is sent, only when its answer arrives.
 */
import { attributes } from '#game/data/attributes';
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { skills } from '#game/fight/skills';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import type { Owned } from '#game/looks/collection';
import type { LineSkill, LookLine } from '#game/looks/LookLine';
import { type Figure, onSword } from '#game/looks/Showcase';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { can, costs, heldColor, type Refusal, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { FlySwordFly } from './FlySwordFly';
import { FlySwordProxy } from './FlySwordProxy';
import type { starList } from './FlySwordRecords';
import { FlySwordSoul } from './FlySwordSoul';
import { FlySwordVilla } from './FlySwordVilla';
import { barOf, FLIES_FROM, lookOf, starOf, suitOf, suits, suitSkills, suitState, type SwordRow, swordOf, swords } from './swords';

const { FLYSWORD, FLYSWORDFLY, FLYSWORDSOUL, FLYSWORDVILLA } = GameFunNumber;
const TEXTS = {
  own: "%1 <font color='#6bff1b'>+%2%</font>", more: '%1 (sao sau +%2%)',
  suit: "%1 đạt %2 Sao (<font color='%3'>%4/%5</font>)", incomplete: 'Mọi phi kiếm trong bộ phải đạt %1 Sao', learned: 'Đã học kỹ năng này',
};

/** Swords to fly on: their stars and suits, the soul that they share, their villa, and what happens in the air. */
export class FlySwordModule extends ModuleBase {
  protected override readonly icon = FLYSWORD;
  readonly proxy = new FlySwordProxy(this);
  /**
   * These callbacks use the proxy, the villa and the collection itself only when called. The villa
   * is created further down, so `bar` must not run while the module is being built.
   */
  readonly swords: Collected<SwordRow, Owned> = new Collected(swords, {
    raise: (sword) => this.proxy.toUpStar(sword),
    wear: (sword) => this.proxy.toUnReal(sword),
    worn: () => swordOf(Logics.rideLogic.unrealType),
    bar: (sword) => barOf(sword, this.swords.own(sword), this.villa.open),
  }, { joins: 'role', id: FLYSWORD });
  /**
   * Fields are set in the order they are written: the proxy has to stand above these three, which
   * take it at once.
   */
  readonly soul = new FlySwordSoul(this.proxy);
  readonly villa = new FlySwordVilla(this.proxy);
  readonly flight = new FlySwordFly(this.proxy);
  private readonly followed = new Followed<'suits'>();
  /**
   * Numbers of suits, counted from 1, not of swords or skills.
   */
  private readonly learned = new Set<number>();

  private readonly page: LookLine = {
    name: 'Phi Kiếm',
    scene: 'swordPeak',
    collected: this.swords,
    tellsWear: true,
    list: {
      // Swords keep the order of `listed()` within their suit. One that belongs to no suit appears
      // in no group.
      groups: () =>
        suits.map(({ name, swords: members }) => ({
          name,
          ids: this.swords
            .listed()
            .map(({ id }) => id)
            .filter((id) => members.includes(id)),
        })),
    },
    figureOf: (sword) => this.figureOf(sword),
    ridden: { of: (sword) => onSword(lookOf(sword)) },
    aboutOf: (sword) => this.about(sword),
    skillsOf: (sword) => (suitSkills.row(suitOf(sword)) ? [this.skillOf(suitOf(sword))] : []),
  };
  readonly hub = hub(FLYSWORD, [
    {
      name: 'Phi Kiếm',
      page: 'common.LineView',
      data: this.page,
      // `suits` counts from 0 but suit numbers from 1, so the entry at index 0 is asked about as
      // suit 1.
      dot: () => this.swords.ready().length > 0 || suits.some((_suit, i) => can(this.skillRefusal(i + 1))),
    },
    { fun: FLYSWORDSOUL, name: 'Kiếm Hồn', page: 'flysword.FlySwordSoulView', dot: () => this.soul.waits },
    { fun: FLYSWORDVILLA, name: 'Kiếm Trang', page: 'flysword.FlySwordVillaPannel', dot: () => false },
    { fun: FLYSWORDFLY, name: 'Ngự Kiếm', page: 'flysword.FlySwordTaskView', dot: () => this.flight.waiting.length > 0 },
  ]);

  protected override registerUI(): void {
    this.hub.register('flysword.FlySwordUpDialog');
    // Looked up at each call, so it turns true as soon as one owned sword reaches FLIES_FROM
    // stars.
    Logics.rideLogic.addStable({ name: 'Phi Kiếm', hasMount: () => Object.values(this.swords.owned).some(({ star }) => star >= FLIES_FROM) });
    this.villa.fights.register();
    for (const fights of this.flight.dungeons) fights.register();
  }

  protected override newDay(): void {
    this.proxy.toQueryInfo();
  }

  /**
   * Reading 'suits' is the counterpart of the change that onActiveSkill reports.
   */
  hasSkill(suit: number): boolean {
    this.followed.read('suits');
    return this.learned.has(suit);
  }

  /**
   * The first obstacle counts: no such skill or already learned, then a suit short of stars, then
   * the costs. Costs are therefore named only once the suit is whole.
   */
  skillRefusal(suit: number): Refusal | undefined {
    const row = suitSkills.row(suit);
    if (!row || this.hasSkill(suit)) return TEXTS.learned;
    if (!suitState(suit, (sword) => this.swords.own(sword)).isWhole) return StringUtils.format(TEXTS.incomplete, row.needstar);
    return shortOf(costs(skills.row(row.skill)));
  }

  // ---- what the server tells; of swords that no table has nothing is kept

  onQueryStarInfo({ ridden, swords: owned }: ValueOf<typeof starList>): void {
    // The answer lists all owned swords, so old entries go first; otherwise a sword or skill
    // missing from it would stay.
    this.swords.clear();
    this.learned.clear();
    for (const { type, star, hasSuitSkill } of owned) {
      this.onUpStar(type, star);
      // The flag comes with each sword, so several swords of a suit may name the same skill; the
      // set keeps it once.
      if (hasSuitSkill) this.onActiveSkill(suitOf(type));
    }
    // 0 means that no sword is flown on, and the ride is then left as it is.
    if (ridden) Logics.rideLogic.onRiding(lookOf(ridden));
  }

  /**
   * Also used for each sword of the full list, so unknown swords are dropped here for both
   * answers.
   */
  onUpStar(sword: number, star: number): void {
    if (swords.rows.row(sword)) this.swords.put(sword, { star });
  }

  onActiveSkill(suit: number): void {
    this.learned.add(suit);
    this.followed.changed('suits');
  }

  onUnreal(sword: number): void {
    // The new look is set before the player mounts. The full list sets the look only and mounts
    // nobody.
    Logics.rideLogic.onRiding(lookOf(sword));
    Logics.rideLogic.upMount();
  }

  // ----

  private figureOf(sword: number): Figure {
    // Without a scale, or with 0, `place` is left out altogether.
    const { scale } = swords.rows.row(sword) ?? {};
    return { code: 2, id: lookOf(sword), ...(scale && { place: { scaleui: scale } }) };
  }

  /** The attribute that is the sword's own. */
  private about(sword: number): string {
    // A bar's text takes the place of the attribute. Numbers are in hundredths of a percent: 1250
    // now and 1500 at the next star read as +12.5% and +2.5% more. A sword not owned yet counts as
    // 0 now and takes its attribute from the next star.
    const own = this.swords.own(sword);
    const now = own && starOf(sword, own.star);
    const next = this.swords.next(sword) as typeof now;
    const bar = barOf(sword, own, this.villa.open);
    const { attrtype = 0 } = now ?? next ?? {};
    if (bar || !attrtype) return bar ?? '';
    const told = StringUtils.format(TEXTS.own, attributes.find(({ type }) => type === attrtype)?.name ?? '', (now?.attrnum ?? 0) / 100);
    return next ? StringUtils.format(TEXTS.more, told, ((next.attrnum ?? 0) - (now?.attrnum ?? 0)) / 100) : told;
  }

  private skillOf(suit: number): LineSkill {
    const { skill = 0, needstar = 0 } = suitSkills.row(suit) ?? {};
    // Suit numbers start at 1, so suit 1 is entry 0.
    const { name, swords: members } = suits[suit - 1];
    const { ready } = suitState(suit, (sword) => this.swords.own(sword));
    const isActive = this.hasSkill(suit);
    // Until the skill is learned, the note shows how many swords are ready, such as 3/5.
    return {
      id: skill, isActive, waits: can(this.skillRefusal(suit)), note: isActive ? '' : `${ready}/${members.length}`,
      needDesc: isActive
        ? []
        : [
            ...costs(skills.row(skill)).map(({ item, num }) => `${item}*${num}`),
            StringUtils.format(TEXTS.suit, name, needstar, heldColor(ready, members.length), ready, members.length),
          ],
      // Checked again when pressed, as stars and costs may have changed since this was built.
      learn: () => { if (can(this.skillRefusal(suit), 'tell')) once(() => this.proxy.toUpSkill(suit)); },
    };
  }
}

export const flySwordModule = new FlySwordModule();

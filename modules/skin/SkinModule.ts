import { GameFunNumber } from '#game/data/GameFunNumber';
import { skills } from '#game/fight/skills';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { firstStar, type Owned } from '#game/looks/collection';
import type { LineSkill, LookLine } from '#game/looks/LookLine';
import type { Figure } from '#game/looks/Showcase';
import type { Layer } from '#game/looks/SkinLogic';
import { starSkills } from '#game/looks/starSkills';
import { hub, type HubPage } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { skinAnswer } from '#game/net/FeatureRecords';
import type { ValueOf } from '#game/net/record';
import { FIRST_SECOND, isSkin, lineFacts, type LineName, lineOf, numberInLine, skillsOf, type SkinRow } from './lines';
import { SkinAct, SkinProxy } from './SkinProxy';
import { SkinSuits } from './SkinSuits';

const { HUAN_HUA, SKIN_BASE } = GameFunNumber;
const names = Object.keys(lineFacts) as LineName[];
/** The groups of the first window, by the skins' types; others stand in the first one. */
const groups = [{ name: 'Hiếm Có', types: [1] }, { name: 'Thần Thánh', types: [2, 4, 5] }, { name: 'Truyền Thuyết', types: [3, 7] }];

/** One line of skins: what is owned of it, and what its page shows. */
export class SkinLine implements LookLine {
  readonly facts;
  readonly name: string;
  readonly collected: Collected<SkinRow, Owned>;

  constructor(key: LineName, proxy: SkinProxy) {
    this.facts = lineFacts[key];
    this.name = this.facts.name;
    const { command, form, fun = 0, window } = this.facts;
    this.collected = new Collected(form, {
      raise: (id) => (this.collected.own(id) ? proxy.toUpStar(command, id) : proxy.toActiveSkin(command, id)),
      isQuiet: window === SKIN_BASE,
      wear: (id) => proxy.toUnrealSkin(command, id),
      // A skin of the first window gives its place to another one alone.
      again: window === HUAN_HUA ? () => proxy.toUnrealSkin(command, FIRST_SECOND) : undefined,
    }, { joins: 'role', id: fun || window, part: names.indexOf(key) });
  }

  /** Another one is worn now: the role shows it, unless a look above it hides it. */
  onUnreal(id: number): void {
    const { facts: { form, part } } = this;
    const row = form.rows.row(id);
    this.collected.putWorn(row ? id : 0);
    if (part) Logics.skinLogic.wear(this.layer, part, row?.rid3d ? { model: row.rid3d, skin: part === 'fashion' && id < FIRST_SECOND ? id : 0 } : undefined);
  }

  private get layer(): Layer {
    return this.facts.window === HUAN_HUA ? 'second' : 'line';
  }

  /** The player has put one on. */
  onWorn(id: number): void {
    this.onUnreal(id);
    if (this.facts.part && this.collected.worn()) Logics.skinLogic.tellHidden(this.layer, this.facts.part);
  }

  figureOf(id: number): Figure {
    const { rid3d = 0 } = this.facts.form.rows.row(id) ?? {};
    return this.facts.part ? { code: this.facts.figure, id, look: { id, rid3d, ...this.facts.place } } : { code: this.facts.figure, id: `halo_${rid3d}` };
  }

  get scene(): LookLine['scene'] {
    return this.facts.scene;
  }

  get stars(): LookLine['stars'] {
    return this.facts.window === HUAN_HUA ? { beginWithTwo: true } : undefined;
  }

  readonly list: LookLine['list'] = {
    groups: () => this.groups(),
    headOf: (id) => this.facts.head?.(numberInLine(id), Game.player.profession) ?? '',
    // The second window tells in its list how far each is.
    noteOf: (id) => {
      const own = this.facts.window === HUAN_HUA ? this.collected.own(id) : undefined;
      return own ? `${own.star}★` : '';
    },
  };

  get spins(): number | undefined {
    return this.facts.spins;
  }

  private groups() {
    const rows = this.collected.listed();
    if (this.facts.window === HUAN_HUA) return [{ name: this.name, ids: rows.map(({ id }) => id) }];
    const groupOf = ({ type = 0 }: SkinRow) => groups.find(({ types }) => types.includes(type)) ?? groups[0];
    return groups
      .map((group) => ({ name: group.name, ids: rows.filter((row) => groupOf(row) === group).map(({ id }) => id) }))
      .filter(({ ids }) => ids.length);
  }

  skillsOf(id: number): LineSkill[] {
    return starSkills(
      skillsOf(this.facts.form, id).map((skill) => ({ id: skill, star: skills.row(skill)?.needlevel ?? 0 })),
      this.collected.own(id)?.star,
    );
  }
}

/** Skins of wings, weapons, clothes and halos, in two windows: what is worn in the second covers the first. */
export class SkinModule extends ModuleBase {
  protected override readonly icon = SKIN_BASE;
  readonly proxy = new SkinProxy(this);
  readonly lines = Object.fromEntries(names.map((name) => [name, new SkinLine(name, this.proxy)])) as Record<LineName, SkinLine>;
  readonly suits = new SkinSuits(this.lines);
  /** Functions whose opening the server has been told of: it hears of each once. */
  private readonly told = new Set<number>();
  readonly skinHub = this.hubOf(SKIN_BASE, [{ name: 'Bộ', page: 'common.LineView', data: this.suits, dot: () => false }]);
  readonly huanhuaHub = this.hubOf(HUAN_HUA);

  override initModule(): void {
    super.initModule();
    this.showIcon(HUAN_HUA);
    this.suits.fill();
  }

  protected override registerUI(): void {
    this.skinHub.register('skin.SkinDialog');
    this.huanhuaHub.register('skin.HuanHuaDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.distribute_open, (fun) => this.tellOpen(fun));
  }

  /** Skins are never lost: after a break of the line those that were told before hold. */
  override loginOk(): void {
    this.proxy.toQueryInfo();
    for (const { fun } of Object.values(lineFacts)) if (fun && Logics.distributeLogic.isFunctionOpen(fun)) this.tellOpen(fun);
  }

  /** What one line has to tell; of what is no skin nothing is kept. */
  onAction(command: number, { act, data1, data2 }: ValueOf<typeof skinAnswer>): void {
    const name = lineOf(command, data1);
    if (!name) return;
    const line = this.lines[name];
    const { form } = line.facts;
    // A legend stands at its first star, also where none is told.
    if (act === SkinAct.skin && form.rows.row(data1) && isSkin(data1)) line.collected.put(data1, { star: data2 || firstStar(form, data1) });
    else if (act === SkinAct.query) line.onUnreal(data1);
    else if (act === SkinAct.wear) line.onWorn(data1);
  }

  private tellOpen(fun: number): void {
    const line = Object.values(lineFacts).find((one) => one.fun === fun);
    if (!line || this.told.has(fun)) return;
    this.told.add(fun);
    this.proxy.toTellServerOpen(line.command);
  }

  private hubOf(window: number, more: readonly HubPage[] = []) {
    const pages = Object.values(this.lines).filter(({ facts }) => facts.window === window);
    return hub(window, [
      ...pages.map((line): HubPage => ({
        name: line.name,
        fun: line.facts.fun,
        page: 'common.LineView',
        data: line,
        dot: () => line.collected.ready().length > 0,
      })),
      ...more,
    ]);
  }
}

export const skinModule = new SkinModule();

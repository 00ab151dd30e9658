import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import { equipLines } from '#game/items/equipLines';
import { GearModule } from '#game/items/GearModule';
import { type KnownGear, ownGear } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import { itemTypes } from '#game/items/itemTables';
import { FengShenEquipStringTable, heroPills } from '#game/items/lines/isFengShenEquip';
import { pageRefusal } from '#game/items/places';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum as Kind } from '#game/net/clientTexts';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { can, type Refusal } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { heroes, heroesFor } from './heroes';

/** Of each hero's pill. */
export const eatenBy = (gear: KnownGear): readonly number[] => (gear === ownGear ? Logics.commonLogic.fengShenEquipPill : (gear.lines?.fengshenpellet ?? []));
const pillsOf = (total: GearTotal): void => {
  const eaten = eatenBy(total.gear);
  for (const { id } of heroes)
    heroesFor(total.gear).adds!(
      (type, value) => total.addValue(type, value),
      id,
      { star: 0, eaten: eaten[id - 1] ?? 0 },
      () => undefined,
    );
};

/** A digit for each hero, as the server keeps them; what is missing is 0. */
const flagsIn = (text: string): boolean[] => heroes.map((_, hero) => text[hero] === '1');
const flagText = (flags: readonly boolean[]): string => flags.map(Number).join('');

/** The four heroes of the investiture: each opens once the one before is complete. A complete one shows his picture or his figure. */
class FengShenEquipModule extends GearModule {
  private readonly followed = new Followed<'shown'>();
  private pictures = flagsIn('');
  /** Who was complete when the player looked; unknown until the server has told. */
  private unveiled: boolean[] | undefined;

  constructor() {
    super('isFengShenEquip', (gear) => [new GearTotal('isFengShenEquip', undefined, 0, { gear, terms: ['pieces', 'sets', 'steps', pillsOf] })], {
      pills: () => heroes.flatMap((_, hero) => (!pageRefusal(equipLines.isFengShenEquip, hero, ownGear) && can(this.eatRefusal(hero)) ? [hero] : [])),
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.onQueryFengShenEquipPill, (counts) => { Logics.commonLogic.fengShenEquipPill = counts; });
    this.askAfterUse(heroPills, () => this.queryPills());
    this.listen(ModuleEvent.fengShenEquip_queryModel, (text) => this.keep({ pictures: flagsIn(text) }));
    this.listen(ModuleEvent.fengShenEquip_queryActive, (text) => this.keep({ unveiled: flagsIn(text) }));
  }

  override loginOk(): void {
    super.loginOk();
    this.queryPills();
    for (const kind of [Kind.TYPE_FENGSHENMODEL, Kind.TYPE_FENGSHENACTIVE]) Logics.sysClientControlLogic.load(kind);
  }

  private queryPills(): void {
    Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_QueryFengShenEquipPill);
  }

  /** All the hero's pieces are at their top. */
  isComplete(hero: number): boolean {
    return Logics.commonLogic.checkFengShenSuitMaxLev(hero);
  }

  /** Whether the hero's picture stands on the page, in place of his figure. */
  showsPicture(hero: number): boolean {
    this.followed.read('shown');
    return this.isComplete(hero) && this.pictures[hero];
  }

  /** The player looks at him: the first time that he is complete, his picture shows. */
  look(hero: number): void {
    const { unveiled } = this;
    if (!unveiled || unveiled[hero] || !this.isComplete(hero)) return;
    this.show(hero, true);
    this.keep({ unveiled: unveiled.with(hero, true) });
    Logics.sysClientControlLogic.save(Kind.TYPE_FENGSHENACTIVE, flagText(this.unveiled!));
  }

  /** The picture or the figure, as the player likes it on every machine. */
  show(hero: number, isPicture: boolean): void {
    this.keep({ pictures: this.pictures.with(hero, isPicture) });
    Logics.sysClientControlLogic.save(Kind.TYPE_FENGSHENMODEL, flagText(this.pictures));
  }

  eatRefusal(hero: number): Refusal | undefined {
    const { pill } = heroes[hero];
    return Logics.itemLogic.itemPack.countOf(pill) ? undefined : StringUtils.format(FengShenEquipStringTable.notEnough, itemTypes.row(pill)?.name);
  }

  eat(hero: number): void {
    if (can(this.eatRefusal(hero), 'tell')) Logics.itemLogic.batchUseItemAllCount(heroes[hero].pill, 1);
  }

  private keep(values: { pictures?: boolean[]; unveiled?: boolean[] }): void {
    Object.assign(this, values);
    this.followed.changed('shown');
  }
}

export const module = new FengShenEquipModule();

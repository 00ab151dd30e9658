import { Game } from '#game/Game';
import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { HolyBeastEquipStringTable, levelsIn } from '#game/items/lines/isHolyBeastEquip';
import { SkillUtils } from '#game/fight/SkillUtils';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { MagicInfo } from '#game/net/MagicInfo';
import { once } from '#game/net/once';

/** The six holy beasts: their places grow in shape and totem, and each has three skills. */
class HolyBeastEquipModule extends GearModule {
  constructor() {
    super('isHolyBeastEquip');
    const all = this.skills!.all.map(({ skill }) => skill);
    this.skills!.ask = (skill) => {
      const place = all.indexOf(skill);
      once(() => Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_UpTherioEquipMagic, this.positions[Math.floor(place / 3)], 1 + (place % 3)));
    };
  }

  override loginOk(): void {
    super.loginOk();
    Game.commander.item.toQueryTherioEquipMagic();
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.onqueryholybeastequipskill, ({ data0, data1, data2, data3, data4, data5 }) => {
      const levels = [data0, data1, data2, data3, data4, data5].flatMap((packed, beast) =>
        levelsIn(packed).map((level, n) => [this.positions[beast], n + 1, level] as const),
      );
      this.skills!.learned(levels.flatMap((one) => this.keep(...one)), true);
    });
    this.listen(ModuleEvent.onupholybeastequipskill, ({ data0, data1, data2 }) => this.skills!.learned(this.keep(data0, data1, data2)));
  }

  /** Why no totem can be carved yet, whatever it costs: no piece has the rank for the next level of its place. */
  get totemRefusal(): string | undefined {
    const { holyBeastTotem: totem } = this.steps;
    const isReady = this.positions.some(
      (position) =>
        totem!.level(position) > 0 ||
        (ownGear.worn(position)?.rank ?? 0) >= ((totem!.next(position) as { opentype?: number } | undefined)?.opentype ?? Infinity),
    );
    return isReady ? undefined : HolyBeastEquipStringTable.rankTooLow;
  }

  /** Some beast's last skill is next, which grows with its totem. */
  get asksForTotems(): boolean {
    return this.skills!.all.some(({ isLearned }, i) => isLearned && i % 3 === 1);
  }

  /** It is one of the skills that the player has learned: tips find it there, and what it gives counts with them. */
  private keep(position: number, index: number, level: number): number[] {
    const type = SkillUtils.getHolyBeastSkillId(position, index);
    if (!level) return [];
    Logics.skillLogic.skillsLearned[type] = new MagicInfo(type, level);
    Logics.skillLogic.skillAttribute.dataChanged();
    return [1000 * type + level];
  }
}

export const module = new HolyBeastEquipModule();

import { FightPowerConst } from '#game/data/FightPowerConst';
import { PropertyEnum } from '#game/data/PropertyEnum';

/** Combat power that attack, defence and life are worth. */
export function powerIn({ atk = 0, def = 0, life = 0 }: { atk?: number; def?: number; life?: number }): number {
  const { PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE } = PropertyEnum;
  return Math.floor(
    [
      [atk, PROPERTY_ATK],
      [def, PROPERTY_PHYDEF],
      [life, PROPERTY_LIFE],
    ].reduce((sum, [value, type]) => sum + value * FightPowerConst.getFactor(type), 0) / 10_000,
  );
}

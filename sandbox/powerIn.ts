/*
 * Weighs three properties by factors read once at loading, and rounds down only their sum.
 */
import { FightPowerConst } from '#game/data/FightPowerConst';
import { PropertyEnum } from '#game/data/PropertyEnum';

/**
 * Factors pair with names by position: keep both lists in one order.
 */
const [ofAttack, ofDefence, ofLife] = [PropertyEnum.PROPERTY_ATK, PropertyEnum.PROPERTY_PHYDEF, PropertyEnum.PROPERTY_LIFE].map(FightPowerConst.getFactor);

/** Combat power that attack, defence and life are worth. */
export function powerIn({ atk = 0, def = 0, life = 0 }: { atk?: number; def?: number; life?: number }): number {
  return Math.floor((atk * ofAttack + def * ofDefence + life * ofLife) / 10_000);
}

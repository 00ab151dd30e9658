/*
 * Sums the strength that level, pills, VIP and GM rank give into one member of the role's total,
 * counted anew after PlayerLogic reports a level change through dataChanged.
 */
import { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { gmGains, levels, vipGains } from './levels';

/** What comes with the role's level, realm pills, VIP level and GM level. */
export class PlayerLevelAttribute extends BaseAttribute {
  constructor(needFightPower = true) {
    super(needFightPower, { joins: 'role', id: GameFunNumber.PROFILE_LEVEL });
  }

  override calcAttribute(): void {
    const { realmMedecine, viplev, gmlev } = Logics.commonLogic;
    const highest = levels.ids().at(-1) ?? 0;
    // A level beyond the table keeps the last row's gains; before there is a role, level 0 is
    // looked up.
    const row = levels.row(Math.min(Game.player?.level ?? 0, highest));
    // Without a row the pills, VIP and GM gains are left out too.
    if (!row) return;
    this.addPropertyByObject(row);
    // A realmMedecine of 3 gives 75,000 life and 7,500 each of attack and defence.
    this.addValue(P.PROPERTY_LIFE, 25_000 * realmMedecine);
    this.addValue(P.PROPERTY_ATK, 2500 * realmMedecine);
    this.addValue(P.PROPERTY_PHYDEF, 2500 * realmMedecine);
    this.addPropertyByObject(vipGains(viplev));
    for (const [type, value] of gmGains(gmlev)) this.addValue(type, value);
  }
}

import type { BaseAttribute } from '#game/data/BaseAttribute';
import type { Places } from '#game/items/EquipLine';
import { equipLines } from '#game/items/equipLines';
import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import { isNextRank } from '#game/items/nextRank';
import { RecipeBook, recipesOf } from '#game/items/RecipeBook';
import { Logics } from '#game/Logics';
import { ProfileStringTable } from '#game/player/ProfileStringTable';
import { heavenGains } from '#game/items/firstDrops';

/** Valdor gear is made rank by rank, each piece of the one before. */
export const making = new RecipeBook({ rows: () => recipesOf(101, 199), shows: isNextRank, most: 1, short: ProfileStringTable.tooFewMaterials });

class ValdorModule extends GearModule {
  protected override registerEvent(): void {
    super.registerEvent();
    const publish = (): void => { Logics.commonLogic.ValdorEquipFightPower = this.totals.reduce((sum, { fightPower }) => sum + fightPower, 0); };
    for (const total of this.totals) total.on('AttribDirty', this, () => this.soon(publish));
  }
}

/** The main pieces, the further ones and those of the beasts count each for themselves. */
const parts: readonly Places[] = equipLines.isValdorEquip.sets;
/** Where places rise the further pieces are left out. */
export const raisedTotals = (): readonly BaseAttribute[] => module.totals.filter((_, part) => part !== 1);

/** The skill of the Valdor heaven raises the player himself. */
function heaven(total: GearTotal): void {
  if (total.gear === ownGear && Object.keys(Logics.commonLogic.heavenVLEquipSkill).length) for (const [type, value] of heavenGains) total.addValue(type, value);
}

export const module: GearModule = new ValdorModule(
  'isValdorEquip',
  (gear) => parts.map((places, part) => new GearTotal('isValdorEquip', places, part, { gear, terms: ['pieces', 'sets', 'steps', ...(part ? [] : [heaven])] })),
  {
    making: () => making.isWaiting,
  },
);

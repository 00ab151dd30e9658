import { Game } from '#game/Game';
import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { activateRefusal, wraithPlaces } from '#game/items/lines/isRingWraithsEquip';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { once } from '#game/net/once';
import { can, type Cost, costs, type Refusal, shortOf } from '#game/shop/costs';

/** The spirits in the divine ring. Their places are activated first. */
class RingWraithsEquipModule extends GearModule {
  constructor() {
    super('isRingWraithsEquip', undefined, { activate: () => this.positions.filter((position) => can(this.activateRefusal(position))) });
  }

  /** What must lie in the pack, and what is taken. */
  asked(position: number): { has: Cost | undefined; pays: Cost | undefined } {
    const row = wraithPlaces.row(position);
    const [[has], [pays]] = [costs(row, 'needhaveitem', 'needhavenum'), costs(row, 'needexpenditem', 'needexpendnum')];
    return { has, pays };
  }

  activateRefusal(position: number): Refusal | undefined {
    const { has, pays } = this.asked(position);
    return activateRefusal(position, ownGear) ?? shortOf(has ? [has] : []) ?? shortOf(pays ? [pays] : []);
  }

  /** The piece goes in by itself once the place is open. */
  activate(position: number): boolean {
    if (!can(this.activateRefusal(position), 'tell')) return false;
    once(() => Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_ActivateWraithsEquip, position));
    return true;
  }
}

export const module = new RingWraithsEquipModule();

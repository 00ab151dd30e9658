import { listOf } from '#engine/counts';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { costs, timesPayable } from '#game/shop/costs';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { Logics } from '#game/Logics';
import { equipPositionOr, getGemId } from '#game/items/gemPlaces';
import { forgeHub } from './forgeHub';
import { GemLogic, isWorn } from './GemLogic';
import { smallSlots } from './gems';
import { bless, bless2, ForgeBlessAttribute, levelsLeft } from './forging';

/** What the forge has given the role, in all. */
class ForgeAttribute extends BaseAttribute {
  constructor(private readonly parts: readonly BaseAttribute[]) {
    super(true, { joins: 'role', id: GameFunNumber.FORGE_BASE });
  }

  override calcAttribute(): void {
    for (const part of this.parts) this.addTotal(part);
  }
}

/** The forge: the places of the body are strengthened, blessed and set with gems. */
export class ForgeModule extends ModuleBase {
  override readonly dots = new Dots(GameFunNumber.FORGE_BLESS, { bless: () => bless.waiting(), bless2: () => bless2.waiting() });
  protected override readonly icon = GameFunNumber.FORGE_BASE;
  private readonly hub = forgeHub;

  readonly gems = new GemLogic();
  readonly gemDots = new Dots(GameFunNumber.FORGE_GEM, { gems: () => bless.positions.filter((position) => this.hasGemAction(position)) });
  readonly forgeBless = new ForgeBlessAttribute();
  readonly forgeAttribute = new ForgeAttribute([this.forgeBless, this.gems.forgeGem]);

  override initModule(): void {
    super.initModule();
    Logics.forgeLogic.open({ bless: this.forgeBless, gems: this.gems });
    this.forgeAttribute.dataChanged();
    this.gemDots.start();
  }

  override loginOk(): void {
    this.gems.query();
  }

  protected override registerUI(): void {
    this.hub.register('forge.ForgeDialog');
  }

  /** Whether something can be forged in a place, of either kind. */
  canForge(position: number): boolean {
    return bless.can(position) || bless2.can(position);
  }

  /** Whether something can be done with the gems of a worn piece: on one page, or on any that is open. */
  hasGemAction(position: number, pages = this.gems.openPages): boolean {
    const piece = equipPositionOr(position);
    return (
      isWorn(position) &&
      pages.some((page) =>
        [getGemId(page.id, piece, 1), ...smallSlots(page).map((slot) => getGemId(1, piece, slot))].some((place) => this.gems.checkGemInfo(place)),
      )
    );
  }

  /** Whether the stones last until the group of ten levels is closed. */
  canCloseTen(position: number): boolean {
    const rows = listOf(levelsLeft(position), (i) => bless.row(position, i + 1));
    return rows.length > 0 && timesPayable(rows.flatMap((row) => costs(row))) > 0;
  }
}

export const forgeModule = new ForgeModule();

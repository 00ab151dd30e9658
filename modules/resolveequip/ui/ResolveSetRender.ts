/*
 * Shows one gear family as a row with a tick and a level button. Nothing is cached: `isOn` and
 * `level` read the shared `itemInfoLogic` at each use. Both controls end in `save`, which stores
 * through the module, redraws the row and then tells whoever supplied `changed`.
 */
import type { Sprite } from '#engine/Sprite';
import { Events } from '#engine/Events';
import { Logics } from '#game/Logics';
import { ResolveSetRenderUI } from '#layouts/resolveequip/ResolveSetRenderUI';
import { resolveEquipModule } from '../ResolveEquipModule';
import type { FamilyEntry } from '../ResolveEquipStringTable';
import { ResolveEquipEName } from '../ResolveEquipEName';
import { chooseLevel, showLevel } from './levels';

/** A family of gear: whether it is melted by itself, and up to which level. */
export class ResolveSetRender extends ResolveSetRenderUI<{ entry: FamilyEntry; changed(): void }> {
  protected override onEnable(): void {
    super.onEnable();
    this.hear(this.__check, Events.change, (isOn: boolean) => this.save(this.level, isOn));
    this.onClick(this.__btn, () =>
      chooseLevel(this.__btn, (this.owner as Sprite).parent!, this.dataSource.entry, this.level, (level) => this.save(level, this.isOn)),
    );
    // The mark shows on the row whose id equals `aniIndex`, so each row redraws to gain or lose
    // it.
    this.listen(ResolveEquipEName.SETRESOLVEEQUIPANI, this.draw);
  }

  override draw(): void {
    super.draw();
    // `isOn` and `level` read the entry and would throw without one.
    if (!this.dataSource) return;
    const { entry } = this.dataSource;
    this.__name.text = entry.name;
    this.__check.selected = this.isOn;
    this.__imgAni.visible = resolveEquipModule.aniIndex === entry.id;
    showLevel(this.__btn, entry, this.level);
  }

  private get isOn(): boolean {
    return Boolean(Logics.itemInfoLogic.resolvecheckSet[this.dataSource.entry.id]);
  }

  private get level(): number {
    const { id, minLev } = this.dataSource.entry;
    // With nothing stored, a family starting at 3 gives max(3, 0) = 3.
    return Math.max(minLev, Logics.itemInfoLogic.resolveSet[id] ?? 0);
  }

  /**
   * Level and tick are stored together, so each control passes the other's present value along.
   */
  private save(level: number, isOn: boolean): void {
    resolveEquipModule.save(this.dataSource.entry.id, level, isOn);
    this.draw();
    this.dataSource.changed();
  }
}

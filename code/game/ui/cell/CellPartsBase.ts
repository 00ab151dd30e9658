import type { Sprite } from '#engine/Sprite';
import { RenderBase } from '#game/ui/RenderBase';
import { cellParts, partRank, type CellParts, type PartName } from './cellParts';

/** What screens reach as members: `cell.__imageup`. */
const Parted = RenderBase as unknown as new () => RenderBase & CellParts;

/** A cell made of parts of which most cells need few: each is made when it is first asked for, at its place between the others. */
export class CellPartsBase extends Parted {
  private readonly made = new Map<PartName, Sprite>();

  part<Name extends PartName>(name: Name): CellParts[Name] {
    let node = this.made.get(name);
    if (!node) {
      node = cellParts[name]();
      let index = 0;
      for (const other of this.made.keys()) if (partRank[other] < partRank[name]) index += 1;
      this.made.set(name, this.addChildAt(node, index));
    }
    return node as CellParts[Name];
  }

  /** The part, if it was ever needed. */
  protected partIfMade(name: PartName): Sprite | undefined {
    return this.made.get(name);
  }

  /** The part, visible; or nothing when it is not to be seen. */
  protected show<Name extends PartName>(name: Name, isShown: unknown): CellParts[Name] | undefined {
    if (!isShown && !this.made.has(name)) return undefined;
    const node = this.part(name);
    node.visible = Boolean(isShown);
    return isShown ? node : undefined;
  }

  protected hide(...names: readonly PartName[]): void {
    for (const name of names) {
      const node = this.made.get(name);
      if (node) node.visible = false;
    }
  }

  protected destroyParts(...names: readonly PartName[]): void {
    for (const name of names) {
      this.made.get(name)?.destroy();
      this.made.delete(name);
    }
  }
}

for (const name of Object.keys(cellParts) as PartName[]) {
  Object.defineProperty(CellPartsBase.prototype, name, { get(this: CellPartsBase) { return this.part(name); } });
}

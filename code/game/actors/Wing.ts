import { EnumActor } from '#core/EnumActor';
import { skinunreal } from './actorTables';
import { WornActor } from './WornActor';

/** Wings on a role's back, or alone in a panel. */
export class Wing extends WornActor {
  protected readonly joint = 'back_wings';

  constructor() {
    super();
    this.linkType = 9;
  }

  override get resourceType(): number { return EnumActor.TYPE_WING; }

  protected override updateReady(): void {
    super.updateReady();
    // Panels turn wings that are shown alone by a quarter, because the pictures they were made for lay on their side.
    if (this._mesh) this._mesh.rotationZ = this._owner ? 0 : -90;
    if (this.typeId > 0) this.playLook(skinunreal.row(this.typeId));
  }
}

import { NPCNormal } from './NPCNormal';

/** The dark twin of an NPC, who faces it on the cover between two maps. */
export class DeathNpc extends NPCNormal {
  override load(): void {
    super.load();
    this.albedoColor = [0.2, 0.17, 0.27, 1];
  }

  /** Mirrored along its depth. */
  set myScaleZ(value: number) {
    this.mesh.scale.z = Math.abs(this.mesh.scale.z) * value;
  }
}

import { ClampToEdgeWrapping, LinearFilter, Mesh, MeshBasicMaterial, PlaneGeometry, SRGBColorSpace, type Texture } from 'three';
import { Node3D } from './Node3D';
import { SIN, TILE } from './units';

/** Brightness at which the ground looks as it was painted. */
const PLAIN_INTENSITY = 1.1;

/** The sheet that all tiles of the ground share. */
export function groundGeometry(): PlaneGeometry {
  const sheet = new PlaneGeometry(TILE, TILE / SIN);
  sheet.rotateX(-Math.PI / 2);
  return sheet;
}

/** How a tile is laid over what lies below it. */
export const RenderMode = { opaque: 0, cutOut: 1, blended: 2 } as const;

/** One square of painted ground. It shows nothing until it has a picture. */
export class GroundTile extends Node3D {
  // Everything stands on the ground and nothing below it, so it need not keep anything out: lights may reach into it.
  private readonly material = new MeshBasicMaterial({ depthWrite: false });
  private readonly sheet: Mesh;

  constructor(geometry: PlaneGeometry) {
    super('ground');
    this.sheet = new Mesh(geometry, this.material);
    this.add(this.sheet);
    this.active = false;
  }

  set albedoIntensity(value: number) {
    this.material.color.setScalar(value / PLAIN_INTENSITY);
  }

  set renderMode(mode: number) {
    this.material.transparent = mode === RenderMode.blended;
    this.material.alphaTest = mode === RenderMode.cutOut ? 0.5 : 0;
    this.material.needsUpdate = true;
  }

  /** Lower ones are drawn first. */
  set renderQueue(value: number) { this.sheet.renderOrder = value - 3000; }

  get image(): Texture | null { return this.material.map; }
  set image(value: Texture | null) {
    if (value && value !== this.material.map) {
      // Neighbours must meet without a seam: no smaller copies that mix colours in, nothing from the other edge.
      value.wrapS = value.wrapT = ClampToEdgeWrapping;
      value.generateMipmaps = false;
      value.minFilter = LinearFilter;
      value.colorSpace = SRGBColorSpace;
    }
    const changed = (value === null) !== (this.material.map === null);
    this.material.map = value;
    if (changed) this.material.needsUpdate = true;
  }

  override destroy(): void {
    super.destroy();
    this.material.dispose();
  }
}

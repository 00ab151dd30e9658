import { LinearFilter, Mesh, MeshBasicMaterial, PlaneGeometry, type Texture } from 'three';
import { LoadManager } from '#core/LoadManager';
import { frames } from '#engine/frames';
import { loadTexture } from '#engine/world/loadTexture';
import { Node3D } from '#engine/world/Node3D';
import { SIN, UNIT } from '#engine/world/units';
import { Common } from '#game/Common';

const PICTURE = 'mapview/img_yuanjing.jpg';
/** It moves by this part of what the ground moves, as far things do. */
const FAR = 0.25;
/** Below the ground and drawn before it. */
const DEPTH = -20;
const ORDER = -1000;
/** Larger than the view, so that it has room to move. */
const SIZE = 1.5;

/** What is seen beyond the edge of a map that floats in the sky. */
export class DistantView {
  private readonly node = new Node3D('distant view');
  private readonly material = new MeshBasicMaterial({ depthWrite: false });
  private picture: Texture | null = null;
  private stop: (() => void) | undefined;

  constructor() {
    const { mapCamera } = Common;
    const sheet = new PlaneGeometry((mapCamera.viewWidth / UNIT) * SIZE, (mapCamera.viewHeight / UNIT / SIN) * SIZE);
    sheet.rotateX(-Math.PI / 2);
    const mesh = new Mesh(sheet, this.material);
    mesh.renderOrder = ORDER;
    this.node.add(mesh);
    this.node.active = false;
  }

  show(): void {
    Common.scene3D.addChild(this.node);
    frames.loop(this, this.follow);
    this.stop ??= loadTexture(LoadManager.formatURL(PICTURE), (picture) => {
      if (!picture) return;
      picture.minFilter = LinearFilter;
      picture.generateMipmaps = false;
      this.picture = this.material.map = picture;
      this.material.needsUpdate = true;
      this.node.active = true;
    });
  }

  private follow(): void {
    const { mapCamera } = Common;
    const { x, z } = mapCamera.unprojectXZFromScreen(mapCamera.viewWidth / 2, mapCamera.viewHeight / 2);
    const roomX = ((SIZE - 1) / 2) * (mapCamera.viewWidth / UNIT);
    const roomZ = ((SIZE - 1) / 2) * (mapCamera.viewHeight / UNIT / SIN);
    // The lower it lies, the further up it shows: that is taken back.
    const up = (-DEPTH * Math.sqrt(1 - SIN * SIN)) / SIN;
    this.node.position.set(x - clamp((x - 40) * FAR, roomX), DEPTH, z - up - clamp((z - 40) * FAR, roomZ));
  }

  destroy(): void {
    frames.clear(this, this.follow);
    this.node.destroy();
    this.material.dispose();
    this.stop?.();
    this.picture?.dispose();
  }
}

const clamp = (value: number, most: number): number => Math.min(most, Math.max(-most, value));

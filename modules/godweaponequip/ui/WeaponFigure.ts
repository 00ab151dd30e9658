import type { UIScene3D } from '#engine/world/UIScene3D';
import { Weapon } from '#game/actors/Weapon';
import { Common } from '#game/Common';
import type { KnownGear } from '#game/items/gearOf';
import { itemTypes } from '#game/items/itemTables';
import { firstPieceOf } from '#game/items/places';
import type { PieceFigure } from '#game/ui/gear/GearStage';

/** The places leave less room than the panel that the models were measured in. */
const SIZE = 0.55;

interface Stand {
  x?: number;
  y?: number;
  turn?: { x: number; y: number; z: number };
}

/** Scene units beside the middle of the places, and from the middle of the scene. */
const usual = { x: 0, y: -2.5, turn: { x: 0, y: 0, z: 0 } };
/** Models that stand in another way. */
const stands: Readonly<Record<number, Stand | undefined>> = {
  113: { y: -0.8 }, 116: { y: -0.8 }, 117: { y: -0.8 }, 118: { y: -0.8 }, 114: { y: -0.5 }, 115: { y: -1.2 },
  1164: { turn: { x: -30, y: 0, z: 0 } }, 1160: { x: 1.8, y: -1.5, turn: { x: 10, y: 30, z: 45 } },
};

/** The weapon of a place: grey and still while none is worn there. One figure shows them all. */
export class WeaponFigure implements PieceFigure {
  private readonly weapon = new Weapon();

  constructor(private readonly scene: UIScene3D, private readonly middle: number) {
    this.weapon.castShadow = false;
    scene.addChild3D(this.weapon.mesh);
  }

  show(position: number, gear: KnownGear): void {
    const { rid3d = 0, scale } = itemTypes.row(firstPieceOf(position)) ?? {};
    const { x, y, turn } = { ...usual, ...stands[rid3d] };
    const { middle, scene, weapon } = this;
    weapon.reload(rid3d);
    weapon.position = { x: scene.unprojectXZFromScreen(middle, 1).x + SIZE * x, y: SIZE * y, z: 0 };
    weapon.rotation = turn;
    weapon.scale = (SIZE * (scale || 1)) / Common.MODEL_FACTOR;
    weapon.gray = weapon.pauseAction = !gear.worn(position);
  }

  clear(): void {
    this.scene.removeChild3D(this.weapon.mesh);
    this.weapon.destroy();
  }
}

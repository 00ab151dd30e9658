// A weapon that lies in the air, its point ahead, with room for two feet on the blade.
import { type BodyMotion, type Clip, looping } from './bake';
import { PI, qeuler, sin } from './math';
import { Mesh } from './mesh';
import type { JointRow } from './rig';

const HEIGHT = 0.75;
const SIZE = 2.3;
const joints: readonly JointRow[] = [['root', null, [0, 0, 0]], ['blade', 'root', [0, HEIGHT, 0]]];
const hung: readonly JointRow[] = [['hurt', 'blade', [0, HEIGHT, 0]], ['back_ride', 'blade', [0, HEIGHT + 0.03, 0]]];

/**
 * Both sines run through whole turns of the angle, so share 0 and share 1 give the same pose and
 * the loop closes without a jump.
 */
const glide = (name: string, dur: number, size: number, lean: number): Clip => ({
  name, dur, fps: 10,
  pose(rig, share) {
    const angle = 2 * PI * share;
    rig.moves[rig.numberOf('blade')] = [0, size * sin(angle), 0];
    rig.turn('blade', qeuler(lean + 0.02 * sin(angle - 1), 0, 0.03 * sin(angle)));
  },
});

let motion: BodyMotion | undefined;
export function flySword(weapon: Mesh): { mesh: Mesh; motion: BodyMotion } {
  const mesh = new Mesh(joints.map(([name]) => name));
  // The weapon's y becomes the figure's z and its z points down, which is a plain turn, so
  // triangles keep their facing. Its y of 0.5 lands at z 0, and y 1 at 1.15.
  mesh.points = weapon.points.map(([x, y, z]) => [x * SIZE * 1.5, HEIGHT - z * SIZE, (y - 0.5) * SIZE]);
  mesh.colours = weapon.colours;
  mesh.carriers = weapon.carriers.map(() => 'blade');
  mesh.parts = weapon.parts;
  // Nothing here depends on the weapon, so the first call bakes the motion and later calls share
  // it.
  motion ??= looping(joints, hung, [glide('stand', 2.8, 0.05, 0), glide('run', 1.6, 0.03, 0.05), glide('rrun', 1.6, 0.03, 0.05)]);
  return { mesh, motion };
}

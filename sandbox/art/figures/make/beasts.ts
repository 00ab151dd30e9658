// Builds the surfaces of beasts.
import type { BodyMotion } from './bake';
import { BeastBody } from './beastBody';
import { coat, shell } from './beastCoat';
import { headOf } from './beastHead';
import { legs, tails } from './beastLegs';
import type { BeastLook, BeastName } from './beastLooks';
import { crane } from './crane';
import { dragon } from './dragon';
import type { Mesh } from './mesh';

/**
 * Dragon and crane have builders of their own and leave early. For the others each step adds to
 * the same `body`, so mesh and motion are read only at the end; a turtle has a shell in place of a
 * trunk.
 */
export function beast(name: BeastName, look: BeastLook): { mesh: Mesh; motion: BodyMotion } {
  if (name === 'dragon') return dragon(look);
  if (name === 'crane') return crane(look);
  const body = new BeastBody(name, look);
  if (name === 'turtle') shell(body);
  else body.trunk();
  headOf(body);
  legs(body);
  tails(body);
  coat(body);
  return { mesh: body.mesh, motion: body.motion };
}

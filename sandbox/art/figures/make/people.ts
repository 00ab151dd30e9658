// Builds the surface of one person or demon from a look.
import type { Look } from './look';
import type { Mesh } from './mesh';
import { arm, body, legs } from './peopleBody';
import { head } from './peopleFace';
import { beard, hair } from './peopleHair';
import { ears, hat, horns } from './peopleHats';
import { Person } from './peopleMeasures';
import { skirt } from './peopleSkirt';
import { carried, held } from './peopleThings';
import { armour, blazon, cape, cloak, crests, ruff, scarf, tail } from './peopleWear';

/** What is only there where the look names it, in the order in which it is put on. */
const extras = { cape, armour, hat, beard, horns, ears, tail, ruff, cloak, scarf, crests, blazon };

export function person(look: Look): Mesh {
  const who = new Person(look);
  body(who);
  skirt(who);
  legs(who);
  arm(who, 1);
  arm(who, -1);
  head(who);
  hair(who);
  for (const [name, put] of Object.entries(extras)) {
    if (name === 'beard' ? look.beard !== undefined && !look.woman : look[name as keyof Look]) put(who);
  }
  if (look.holds) held(who, look.holds);
  for (const thing of look.carries ?? []) carried(who, thing);
  return who.mesh;
}

// All that is built of triangles, by name.
import { buildings } from './buildings';
import { monuments } from './monuments';
import { props } from './props';
import { remains } from './remains';
import { Solid } from './solid';
import type { Style } from './style';

const landmarks = { ...remains, ...monuments, ...props };
const makers = { ...buildings, ...landmarks };
type Makers = typeof makers;

/** What a maker wants to know besides the colours. */
type Own<Maker> = Maker extends (solid: Solid, style: Style, own: infer T) => void ? T : never;
/** Names a thing, with the numbers that its maker takes. */
export type SolidThing = { [name in keyof Makers]: { name: name; turn?: number } & Own<Makers[name]> }[keyof Makers];

export const isLandmark = (name: string): boolean => name in landmarks;
export const isSolid = (thing: { name: string }): thing is SolidThing => thing.name in makers;

export function build(thing: SolidThing, style: Style): Solid {
  const solid = new Solid().turn(thing.turn ?? 0);
  (makers[thing.name] as (solid: Solid, style: Style, own: SolidThing) => void)(solid, style, thing);
  return solid;
}

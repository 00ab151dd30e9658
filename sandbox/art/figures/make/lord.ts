// What all lords who stand upright are drawn with: they move like people, with bodies, heads and arms of their own.
import { type BodyMotion, placeIn } from './bake';
import type { Made } from './figure';
import { type GiantMotion, squat } from './giantMotion';
import { GOLD, type Kit, kit, PALE } from './kit';
import type { Colour, Vector } from './math';
import { type Mesh, meshFor } from './mesh';
import type { SideLetter } from './sides';

/** Where the right hand holds things. */
export const HAND = 'right_arms1';

export class Lord {
  readonly mesh: Mesh;
  readonly tools: Kit;
  readonly placeOf: (joint: string) => Vector;

  /** `mesh`: that of a person, who wears more. */
  constructor(readonly motion: BodyMotion | GiantMotion, mesh?: Mesh) {
    this.mesh = mesh ?? meshFor(motion);
    motion.joints.slice(0, motion.skinned).forEach(([name], i) => this.mesh.joints.set(name, i));
    this.tools = kit(this.mesh);
    this.placeOf = placeIn('drawn' in motion ? motion.drawn : motion.joints);
  }

  /** A pole in the right hand. Answers where the hand is. */
  pole(low: number, high: number, r: number, colour: Colour): Vector {
    const [x, y, z] = this.placeOf(HAND);
    this.tools.lathe(
      [[low - 0.04, 0.006, GOLD], [low, r * 1.5, PALE, colour], [high, r, colour, GOLD], [high + 0.05, r * 1.7, PALE], [high + 0.07, r * 0.5, GOLD]],
      HAND, { x, y, z, sides: 7 },
    );
    return [x, y, z];
  }

  /** Leans what the right hand holds away from the face. */
  lean(much: number): void {
    const [, hand] = this.placeOf(HAND);
    this.mesh.points = this.mesh.points.map((at, i) => (this.mesh.carriers[i] === HAND ? [at[0] - much * (at[1] - hand), at[1], at[2]] : at));
  }

  done(scale: number): Made {
    if ('drawn' in this.motion) squat(this.mesh, this.motion);
    return { mesh: this.mesh, motion: this.motion, scale };
  }
}

/** Where the joints of an arm and a leg are. */
export function limbsOf({ placeOf }: Lord, letter: SideLetter): Readonly<Record<'shoulder' | 'elbow' | 'hand' | 'hip' | 'knee' | 'foot', Vector>> {
  const at = (joint: string): Vector => placeOf(`${letter}_${joint}`);
  return { shoulder: at('arm'), elbow: at('fore'), hand: at('hand'), hip: at('leg'), knee: at('shin'), foot: at('foot') };
}

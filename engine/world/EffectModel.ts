import { Group } from 'three';
import { EffectInstance } from './EffectInstance';
import { Model } from './Model';

/** How sparks fly: up from the ground, out from the middle, or round an upright axis. */
export type SparkWay = 'rise' | 'burst' | 'swirl';

/** One part of an effect. Sizes are in scene units, colours as numbers. */
export type EffectPart =
  | { kind: 'ring'; radius: number; flat: boolean }
  | { kind: 'glow'; radius: number; height: number }
  | { kind: 'pillar'; radius: number; height: number }
  /** Lightning from `height` down to the ground, jumping to a new way several times a second. */
  | { kind: 'bolt'; radius: number; height: number }
  | { kind: 'sparks'; way: SparkWay; count: number; radius: number; height: number; size: number };

/** What an effect looks like. Ours are drawn by the graphics card from a few words; there are no files of them. */
export interface EffectLook {
  /** Milliseconds of one run. */
  duration: number;
  /** Starts again instead of ending. */
  loop: boolean;
  color: number;
  /** The lighter colour in its middle. */
  core: number;
  parts: readonly EffectPart[];
}

/** An effect as something to make instances of, like any figure. */
export class EffectModel extends Model {
  constructor(readonly look: EffectLook) {
    super(new Group(), []);
  }

  override instantiate(): EffectInstance {
    return new EffectInstance(this);
  }
}

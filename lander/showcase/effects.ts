import type { EffectLook } from '#engine/world/EffectModel';

/** An effect, and how it goes with its owner. */
export interface EffectSettings {
  look: EffectLook;
  /** Stays where it began. */
  unfollow?: boolean;
  /** Turns with the owner, not only moves. */
  rotation?: boolean;
}

/** Effects of the launcher's screens. */
export const effects: Readonly<Record<string | number, EffectSettings>> = {
  /** A figure steps onto the drum. */
  arrival: {
    unfollow: true,
    look: {
      duration: 1100,
      loop: false,
      color: 0xc9a35a,
      core: 0xfff4de,
      parts: [
        { kind: 'glow', radius: 0.8, height: 0.1 },
        { kind: 'pillar', radius: 0.42, height: 1.9 },
        { kind: 'sparks', way: 'swirl', count: 26, radius: 0.6, height: 1.7, size: 0.035 },
      ],
    },
  },
};

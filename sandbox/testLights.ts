import { Effect } from '#game/actors/Effect';

/*
 * The lights that play in the world and in the scenes of screens.
 */

const playing = new Set<Effect>();

/** Notes from now on which lights play. */
export function watchLights(): void {
  const { reload } = Effect.prototype;
  Effect.prototype.reload = function (...values) {
    playing.add(this);
    reload.apply(this, values);
  };
}

/** Those that play now: on figures, or by themselves. */
export function lightsNow(areWorn: boolean): Effect[] {
  for (const light of playing) if (light.destroyed || !light.mesh.parent) playing.delete(light);
  return [...playing].filter((light) => Boolean(light['owner']) === areWorn);
}

// Plans a map: its land, what stands on it, and where one walks.
import type { MapChoice } from '../makeMap';
import { chance } from './chance';
import { layCountry } from './country';
import { lays } from './lays';
import { settle } from './place';
import { Plan, USUAL_SIZE } from './plan';
import { Site } from './site';
import { themeNames, themeOf } from './themes';
import { layTown } from './town';
import { type Walk, walkOf } from './walk';
import { cloudSea } from './woods';

export interface PlannedMap {
  plan: Plan;
  walk: Walk;
}

/** What is not asked for comes from the map's number itself. */
export function planMap(id: number, { theme, seed = id, width, height, clear = [] }: MapChoice = {}): PlannedMap {
  // A theme that is asked for wins. Otherwise the pick is keyed by the id alone, so another seed
  // does not change the theme.
  const name = theme ?? chance(`map ${id}`).pick(themeNames);
  // One generator serves the look, the plan, the layout and the clouds in turn, so an extra draw
  // early on shifts what the later steps get.
  const random = chance(`${name} ${seed}`);
  const look = themeOf(name, (roofs) => random.pick(roofs));
  const [usualWidth, usualHeight] = look.size ?? USUAL_SIZE;
  const plan = new Plan(name, look, width ?? usualWidth, height ?? usualHeight, clear, random);
  if (look.plan === 'town') layTown(plan, random);
  else if (look.plan === 'field') layCountry(new Site(plan, random));
  else {
    const site = new Site(plan, random);
    // A theme that is neither 'town' nor 'field' has to name its lay, because the `!` only
    // silences the compiler.
    settle(site, lays[look.lay!](site));
  }
  cloudSea(plan, random);
  return { plan, walk: walkOf(plan) };
}

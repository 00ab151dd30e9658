// How the places of `../tables/places` lie: each function shapes the land and answers what stands where.
import type { Layout } from '../place';
import type { Site } from '../site';
import { arena } from './arena';
import { canyon } from './canyon';
import { coast } from './coast';
import { guild } from './guild';
import { hoard } from './hoard';
import { isles } from './isles';
import { mine } from './mine';
import { pass } from './pass';
import { sunken } from './sunken';
import { terraces } from './terraces';
import { thunder } from './thunder';
import { volcano } from './volcano';

export const lays = {
  arena, canyon, coast, guild, hoard, isles, mine, pass, sunken, terraces, thunder, volcano,
} as const satisfies Record<string, (site: Site) => Layout>;

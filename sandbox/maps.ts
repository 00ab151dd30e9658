import type { MapChoice } from './art/maps/makeMap';

/** The painted maps by number. Numbers that are not listed are painted too, in a theme that the number decides. */
const choices: Record<number, MapChoice> = {
  1001: { theme: 'town' },
  1002: { theme: 'field' },
};

export const mapChoice = (map: number): MapChoice => choices[map] ?? {};

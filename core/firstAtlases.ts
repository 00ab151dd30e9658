/** Atlases that must be there when the game is entered; the launcher fetches them ahead. */
export const firstAtlases = [
  'common.atlas', 'commonuncompress.atlas', 'battlechars.atlas', 'headeffect.atlas', 'items.atlas', 'itembg.atlas',
  'movecontrol.atlas', 'mainscreen/autofight.atlas',
] as const;

/*
 * Joins the strengthening and gem pages in one hub under FORGE_BASE, each page given by name.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { hub } from '#game/module/hub';

export const forgeHub = hub(GameFunNumber.FORGE_BASE, [
  { fun: GameFunNumber.FORGE_BLESS, name: 'Cường Hóa', page: 'forge.ForgeBlessView' },
  { fun: GameFunNumber.FORGE_GEM, name: 'Bảo Thạch', page: 'forge.ForgeGemView' },
]);

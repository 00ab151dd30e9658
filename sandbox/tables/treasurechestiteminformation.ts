import type { chestInfo } from '#game/data/CommonLogic';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { spearPlaces, treasurePlaces } from './itemtype.treasures';
import type { RowFor, Rows } from './Tables';

const BY_SYNTHESIS = 1;

/** How the worn piece of a place becomes the next one, and where. */
export const rows: Rows<RowFor<typeof chestInfo>> = Object.fromEntries([...treasurePlaces, ...spearPlaces].map(({ position }) => [position, { id: position, type: BY_SYNTHESIS, link: String(GameFunNumber.EQUIP_SYNTHESIS) }]));

/*
 * Names the function that belongs to the realm and says what using a sky or through pellet does:
 * an event goes out, and RealmModule answers it by eating all that are held of that kind.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { Item } from '#game/items/Item';
import { SPECIALITEM as S } from '#game/items/SPECIALITEM';
import type { FeatureOpens } from '#game/module/FeatureOpens';
import { ModuleEvent } from '#game/ModuleEvent';

const eat = (pellet: Item): void => void Common.evtMgr.dispatch(ModuleEvent.useTongTianPellet, pellet);

export const opens: FeatureOpens = { functions: [GameFunNumber.MOXIU], uses: { [S.SKYPELLET]: eat, [S.THROUGHPELLET]: eat } };

import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';

/** Three ladders of stages, each open while its event runs: its type of dungeons by the function. */
export const ladderTypes: Readonly<Record<number, number>> = { [F.FABAO_DUPLICATE]: 9, [F.KERUN_DUPLICATE]: 10, [F.ZODIAC_DUPLICATE]: 13 };
export const ladderActivity = (type: number): number => numbers.towers.activity + type;
/** The content of their events: the page with the stages. */
export const ladderContent = numbers.towers.content;

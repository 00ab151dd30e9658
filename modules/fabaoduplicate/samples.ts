import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { dungeon } from '#game/dungeon/dungeon';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { ladderModule } from './FaBaoDuplicateModule';
import { ladderContent } from './ladders';

const page = () => ({ data: sampleActivity(F.FABAO_DUPLICATE, ladderContent, { infotype: 0 }) });

export const samples = {
  FaBaoDuplicatePanel: sample(page),
  FaBaoDuplicateRender: sample(() => ({ fun: F.FABAO_DUPLICATE, stage: 1 })),
};

/** The player has won so many stages; all of them where it is not said how many. */
function climb(cleared?: number): object {
  const { type, form, count } = ladderModule.ladders.get(F.FABAO_DUPLICATE)!;
  const ladder = Object.assign(dungeon(type, form), { cleared: cleared ?? count });
  Reflect.set(ladderModule, 'ladders', new Map([...ladderModule.ladders, [F.FABAO_DUPLICATE, ladder]]));
  return page();
}

/** How else they may stand. */
export const states: ScreenStates = {
  FaBaoDuplicatePanel: { 'he has won two stages': () => climb(2), 'he has won them all': () => climb() },
};

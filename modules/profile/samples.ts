import { assign } from '#engine/assign';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ProfileIconRender: sample(() => GameFunNumber.PUTI),
  ProfileTextRender: sample(() => ({ row: { id: 10, name: 'Công', declaration: 'Tăng sát thương gây ra', rank: 1 }, color: '#6bff1b' })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  ProfilePropertyView: { 'all ways lead to something': () => void assign(Logics.dotLogic, { waits: () => true }) },
};

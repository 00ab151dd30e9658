import { sample } from '#game/ui/screenSamples';
import { ResolveEquipStringTable } from './ResolveEquipStringTable';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  ResolveSetRender: sample(() => ({ entry: ResolveEquipStringTable.RESOLVE_SET[2], changed() {} })),
};

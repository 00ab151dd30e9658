import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  TouXianFallStarView: sample(() => ({ data: { endsAtMs: Date.now() + 3_600_000 } })),
  TouXianTypeRender: sample(() => ({ chapter: 1, isSelected: true })),
  TouXianContentRender: sample(() => ({ row: { id: 101, conditiontype: 1, item: '960000010*5' } })),
};

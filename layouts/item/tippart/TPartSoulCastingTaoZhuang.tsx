import { TipPart } from '#layout/parts';

/** Two sets of soul-cast pieces: their names and what they give. */
const names = '__divSuitName __divNames __divSuitN __divSuitName1 __divNames1 __divSuitN1 __divProperty1';

export default (
  <TipPart
    inline size={[378, 202]} title="__divTitle" lines={names}
    members={{
      __divTitle: { as: 'richLabel', text: '[T.Tính Bộ]' },
      ...Object.fromEntries(names.split(' ').map((name) => [name, { as: 'richLabel' as const }])),
      __divProperty1: { as: 'richLabel', text: 'Công' },
    }}
  />
);

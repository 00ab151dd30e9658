import { SceneIn } from './Scene';

const CELL = 64;
/** Twelve pieces of body gear at the figure's sides, and six special ones at its feet. */
const slots = [
  ...Array.from({ length: 12 }, (_, i) => [i < 6 ? 28 : 508, 72 + (i % 6) * 70] as const),
  ...Array.from({ length: 6 }, (_, i) => [88 + i * 72, 500] as const),
];

/** A player between all that he wears, below his strength. */
export const WornFigure = ({ y = 0 }: { y?: number }) => (
  <area x={0} y={y} size={[600, 579]}>
    <image skin="panel" x={8} y={8} size={[584, 563]} />
    <SceneIn name="pilgrimRoad" feet={[300, 470]} room={[11, 11, 578, 557]} />
    <group var="__figure" x={104} y={72} size={[392, 420]} />
    <image var="__imgfightdi" skin="plateCenter" x={90} y={16} size={[420, 50]} />
    <text kind="heading" text="Lực chiến" x={130} y={29} mouseEnabled={false} />
    <digits var="__fontFight" value="0" x={220} y={16} size={[250, 50]} />
    {slots.map(([x, top], i) => <item var={`__item${i + 1}`} x={x} y={top} />)}
    {slots.map(([x, top], i) => (
      <text
        var={`__slot${i + 1}`}
        kind="note"
        fontSize={13}
        x={x + 2}
        y={top + 2}
        size={[CELL - 4, CELL - 4]}
        align="center"
        valign="middle"
        wordWrap
        mouseEnabled={false}
      />
    ))}
  </area>
);

import type { Place } from '../../tools/layouts/elements';

/** Small heading inside a panel; its edge keeps it readable before a bright place. */
export const Caption = ({ text, name, width = 300, ...place }: { text?: string; name?: string; width?: number } & Place) => (
  <area size={[width, 34]} {...place}>
    <image skin="caption" size={[width, 34]} />
    <text var={name} text={text} kind="heading" x={28} y={5} stroke={2} strokeColor="#0b0e14" />
  </area>
);

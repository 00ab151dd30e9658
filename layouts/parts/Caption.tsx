import type { Place } from '../../tools/layouts/elements';
import { EDGED } from './Scene';

/** Small heading inside a panel; its edge keeps it readable before a bright place. */
export const Caption = ({ text, name, width = 300, ...place }: { text?: string; name?: string; width?: number } & Place) => (
  <area size={[width, 34]} {...place}>
    <image skin="caption" size={[width, 34]} />
    <text var={name} text={text} kind="heading" x={28} y={5} {...EDGED} />
  </area>
);

import type { Place } from '../../tools/layouts/elements';
import type { Role } from './roles';

/** Plate with the time that is left. The screen lets it tick. */
export const Countdown = ({ name, width = 230, ...place }: { name: Role; width?: number } & Place) => (
  <area size={[width, 40]} {...place}>
    <image skin="clock" size={[width, 40]} />
    <text var={name} kind="time" x={50} y={8} width={width - 60} />
  </area>
);

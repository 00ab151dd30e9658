import type { Place } from '../../tools/layouts/elements';
import type { Role } from './roles';

/** Plate with the time that is left. The screen lets it tick. Where much is said beside the time, it `wraps`. */
export const Countdown = ({ name, width = 230, wraps, ...place }: { name: Role; width?: number; wraps?: boolean } & Place) => (
  <area size={[width, 40]} {...place}>
    <image skin="clock" size={[width, 40]} />
    <text
      var={name}
      kind="time"
      x={50}
      {...(wraps ? { y: 1, size: [width - 60, 38], wordWrap: true, valign: 'middle', leading: -3, overflow: 'shrink' } : { y: 8, width: width - 60 })}
    />
  </area>
);

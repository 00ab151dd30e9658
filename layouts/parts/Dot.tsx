import type { Place } from '../../tools/layouts/elements';
import type { Role } from './roles';

/** Red dot: something waits here. Hidden until the screen shows it. A button has its own: `dot`. */
export const Dot = ({ name, ...place }: { name: Role } & Place) => <image var={name} skin="dot" mark {...place} />;

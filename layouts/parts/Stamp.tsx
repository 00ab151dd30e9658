import type { Place } from '../../tools/layouts/elements';
import type { Role } from './roles';

const sizes = { claimed: [120, 58], done: [156, 58], soldOut: [130, 58] } as const;

/** "Claimed", "done" or "sold out", over the place of the button that it takes over from. Hidden until the screen shows it. */
export const Stamp = ({ name, kind = 'claimed', ...place }: { name: Role; kind?: keyof typeof sizes } & Place) => (
  <image var={name} skin={kind} size={sizes[kind]} mark {...place} />
);

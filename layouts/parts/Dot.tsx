import type { Place } from '../../tools/layouts/elements';

/** Red dot: something waits here. Hidden until the screen shows it. */
export const Dot = ({ name, ...place }: { name: string } & Place) => <image var={name} skin="dot" visible={false} {...place} />;

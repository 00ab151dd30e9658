import type { Role } from './roles';

/** The mark of a list's chosen cell, round or over the whole cell; without a look it is only a flag that the cell reads. */
export const Select = ({ name, size, look = 'rowChosen' }: { name: Role; size: readonly [number, number]; look?: 'rowChosen' | 'chosenSlot' | 'none' }) => (
  <image var={name} name="selectBox" skin={look === 'none' ? undefined : look} size={size} mark />
);

import { membersOf, type Role } from './roles';

interface SlotRoles {
  slots: Role;
  /** Below each cell. */
  texts: Role;
  select?: Role;
  height?: number;
}

/** Two columns of worn pieces at the left of a page, to choose from. `SlotCells` fills them. */
export const SlotColumns = ({ slots, texts, select = '__selectBox', height = 563 }: SlotRoles) => {
  const pieces = membersOf(slots);
  const names = membersOf(texts);
  const rows = Math.ceil(pieces.length / 2);
  const step = Math.floor((height - 16) / rows);
  const place = (i: number): [number, number] => [36 + 104 * Math.floor(i / rows), 20 + step * (i % rows)];
  return [
    <image skin="panel" x={8} y={8} size={[232, height]} />,
    ...pieces.map((piece, i) => <item var={piece} x={place(i)[0]} y={place(i)[1]} />),
    ...names.map((name, i) => <text var={name} kind="note" x={place(i)[0] - 20} y={place(i)[1] + 66} width={104} align="center" />),
    <image var={select} skin="chosenSlot" x={place(0)[0] - 6} y={place(0)[1] - 6} size={[76, 76]} mark />,
  ];
};

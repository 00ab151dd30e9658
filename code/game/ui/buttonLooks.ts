import type { Button } from '#engine/Button';

const LIGHT = '#fff4de,#ffffff,#fff4de';
export const LOOKS = {
  gold: { face: 'yellow', labelColors: '#753500,#753500,#753500' },
  /** Gold that can't act yet. */
  pale: { face: 'bronze', labelColors: '#ecd3a0,#fff4de,#ecd3a0' },
  jade: { face: 'blue', labelColors: LIGHT },
  quiet: { face: 'dark', labelColors: LIGHT },
};
type Look = keyof typeof LOOKS;

/** A look as a button of that size has it. */
export function lookOf(look: Look, size: 's' | 'm' | 'l'): { skin: string; labelColors: string } {
  const { face, labelColors } = LOOKS[look];
  return { skin: `commonuncompress/btn_ggaj_${face}_${size}.png`, labelColors };
}

/** Gives a button another look than its layout does. */
export function showLook(button: Button, look: Look): void {
  const { face, labelColors } = LOOKS[look];
  const skin = button.skin.replace(/(?<=btn_ggaj_)[a-z]+/, face);
  if (skin === button.skin) return;
  button.skin = skin;
  button.labelColors = labelColors;
}

export const isQuiet = ({ skin }: Button): boolean => skin.includes(LOOKS.quiet.face);

/**
 * A gold button is pale while a press would only tell what is missing; it takes the press all the same. One that leads on instead is
 * jade. Quiet buttons stay as they are.
 */
export function showReady(button: Button, isReady: boolean, otherwise: 'pale' | 'jade' = 'pale'): void {
  if (!isQuiet(button)) showLook(button, isReady ? 'gold' : otherwise);
}

/** Whether a cell is the first of its list that can be acted on: its button is gold, those of the others wait quietly. */
export function isFirst<Row>({ owner, dataSource }: { owner: unknown; dataSource: Row }, waits: (row: Row) => boolean): boolean {
  const { array = [] } = (owner ?? {}) as { array?: readonly Row[] };
  return (array.find(waits) ?? dataSource) === dataSource;
}

/** The button of a cell that can be acted on is gold where it is the first such one of its list, else quiet. */
export function showFirst<Row>(cell: { owner: unknown; dataSource: Row }, button: Button, waits: (row: Row) => boolean): void {
  showLook(button, waits(cell.dataSource) && isFirst(cell, waits) ? 'gold' : 'quiet');
}

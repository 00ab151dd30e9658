import type { Button } from '#engine/Button';

const LOOKS = {
  gold: { face: 'yellow', labelColors: '#753500,#753500,#753500' },
  jade: { face: 'blue', labelColors: '#fff4de,#ffffff,#fff4de' },
  /** Pressing it would only tell what is missing. */
  pale: { face: 'bronze', labelColors: '#ecd3a0,#fff4de,#ecd3a0' },
  quiet: { face: 'dark', labelColors: '#fff4de,#ffffff,#fff4de' },
};

/** Gives a button another look than its layout does. */
export function showLook(button: Button, look: keyof typeof LOOKS): void {
  const { face, labelColors } = LOOKS[look];
  button.skin = button.skin.replace(/(?<=btn_ggaj_)[a-z]+/, face);
  button.labelColors = labelColors;
}

/** Whether a cell is the first of its list that can be acted on: its button is gold, those of the others wait quietly. */
export function isFirst<Row>({ owner, dataSource }: { owner: unknown; dataSource: Row }, waits: (row: Row) => boolean): boolean {
  const { array = [] } = (owner ?? {}) as { array?: readonly Row[] };
  return (array.find(waits) ?? dataSource) === dataSource;
}

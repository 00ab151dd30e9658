import type { Button } from '#engine/Button';
import { makeovertype, monstertype } from '#game/actors/actorTables';
import type { Figure } from '#game/looks/Showcase';
import { module } from '../ShanHaiEquipModule';
import { shapeText } from '#game/looks/mountainSeaShapes';

/** What the page of a line tells whose whole sets lend a shape: `first` is that of its first places. */
export const aboutShape = (first: number) => (page: number): string => `<font color='#f0d596'>${shapeText(first + page)}</font><br/>`;

/** The monster whose shape it is, turned as it stands in panels; nobody where no table has it. */
export function beastOf(shape: number): Figure | undefined {
  const beast = monstertype.row(makeovertype.row(shape)?.shape ?? 0);
  return beast && { code: 6, id: beast.id, place: { rotationy: beast.uirotation } };
}

/** The button that takes on a shape; `worn` is what it says while he has it. */
export function nameShape(button: Button, shape: number, worn: string): void {
  button.label = module.checkIsUnreal(shape) ? worn : 'Hóa Hình';
}

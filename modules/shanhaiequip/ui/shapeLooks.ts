import type { Button } from '#engine/Button';
import { makeovertype } from '#game/actors/actorTables';
import type { Figure } from '#game/looks/Showcase';
import { module } from '../ShanHaiEquipModule';
import { shapeText } from '../shapes';

/** What the page of a line tells whose whole sets lend a shape: `first` is that of its first places. */
export const aboutShape = (first: number) => (page: number): string => `<font color='#f0d596'>${shapeText(first + page)}</font><br/>`;

/** The monster whose shape it is. */
export const beastOf = (shape: number): Figure => ({ code: 6, id: makeovertype.row(shape)?.shape ?? 0 });

/** The button that takes on a shape and gives it back. */
export function nameShape(button: Button, shape: number): void {
  button.label = module.checkIsUnreal(shape) ? 'Khôi Phục' : 'Hóa Hình';
}

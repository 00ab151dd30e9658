import type { Button } from '#engine/Button';
import { makeovertype } from '#game/actors/actorTables';
import type { Figure } from '#game/looks/Showcase';
import { module } from '../ShanHaiEquipModule';
import { shapeText, suitIndex } from '../shapes';

/** What the page of a line shows whose whole sets lend a shape: `first` is that of its first places. */
export const shapeLooks = (first: number) => ({
  stands: (page: number): Figure => ({ code: 6, id: makeovertype.row(first + page)?.shape ?? 0 }),
  about: (page: number): string => `<font color='#f0d596'>${shapeText(first + page)}</font><br/>`,
  tabs: { order: suitIndex },
});

/** The button that takes on a shape and gives it back. */
export function nameShape(button: Button, shape: number): void {
  button.label = module.checkIsUnreal(shape) ? 'Khôi Phục' : 'Hóa Hình';
}

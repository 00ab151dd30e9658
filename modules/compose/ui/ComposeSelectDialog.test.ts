/*
 * Presses pieces in the picking dialog and checks which ids are picked after each press.
 */
import { beforeEach, expect, test } from 'vitest';
import { stage } from '#engine/Stage';
import { Item } from '#game/items/Item';
import { testScreens } from '#game/ui/testScreens';
import { ComposeSelectDialog } from './ComposeSelectDialog';

beforeEach(() => testScreens({ itemtype: { 7: { id: 7, name: 'a' } } }));

test('he picks as many pieces as pay, and may change his mind', () => {
  const pieces = [1, 2, 3].map((id) => Object.assign(Item.fromTypeId(7), { id }));
  const data = { most: 2, picked: [], pieces: () => pieces };
  const dialog = stage.addChild(Object.assign(new ComposeSelectDialog(), { data }));
  // The third press finds both places taken and changes nothing; pressing the first piece again
  // takes it out, and then the third fits in.
  const picked = [0, 1, 2, 0, 2].map((at) => {
    dialog.__list.press(at);
    return dialog.data.picked.join();
  });
  dialog.removeSelf();
  expect(picked).toEqual(['1', '1,2', '1,2', '2', '2,3']);
});

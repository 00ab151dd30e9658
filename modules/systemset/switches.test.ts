import { expect, test } from 'vitest';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { picturePage, soundPage } from './switches';

test('one button hides or plays all that is left, and takes it back when nothing is', () => {
  testScreens();
  const { systemSetLogic } = Logics;
  const press = ({ isAll, setAll }: typeof soundPage): void => setAll(!isAll());
  systemSetLogic.soundEffManager(false);
  const heard = [0, 1].map(() => (press(soundPage), [systemSetLogic.needGameSound, systemSetLogic.needFightSound]));
  expect(heard).toEqual([[true, true], [false, false]]);
  systemSetLogic.hideManager(true);
  const hidden = [0, 1].map(() => (press(picturePage), [systemSetLogic.needHidePeople, systemSetLogic.needHideMonster]));
  expect(hidden).toEqual([[true, true], [false, false]]);
});

/*
 * Checks that showing and hiding the dot swaps the button's skin and leaves it open to presses.
 */
import { expect, test } from 'vitest';
import { testScreens } from '#game/ui/testScreens';
import { PlayerLevelViewUI } from '#layouts/profle/PlayerLevelViewUI';
import { skins } from '../../../layouts/skins';

test('a gold button is pale until its dot shows, and takes a press either way', () => {
  testScreens({});
  const { __btnWarning: dot, __uplev: button } = new PlayerLevelViewUI();
  // Hiding the dot again at the end covers the way back from gold too.
  const looks = [false, true, false].map((isReady) => {
    dot.visible = isReady;
    return { skin: button.skin, takesPress: button.mouseEnabled };
  });
  const [pale, gold] = [skins.paleM.path, skins.goldM.path].map((skin) => ({ skin, takesPress: true }));
  expect(looks).toEqual([pale, gold, pale]);
});

import { test } from 'vitest';
import { openCrowd } from '../../tools/bench/frame';

// Measures play with parts of the game, and are taken seldom.
test.each(['bag', 'chat', 'fight', 'tip'])('the page that measures %s opens', async (name) => {
  const { close } = await openCrowd(`tools/bench/${name}Page.ts`);
  await close();
});

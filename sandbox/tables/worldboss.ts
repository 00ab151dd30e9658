import type { Rows } from './Tables';
import { worldBosses } from './monstertype.worldboss';

/** What places bring in the fight for the world boss: the first, up to the third, the tenth and the fiftieth. */
export const rows: Rows<{ id: number; item2: string; item3: string; item4: string; item5: string }> = {
  [worldBosses[3]]: { id: worldBosses[3], item2: '5*300,980000715*60,970011901*5,960000010*20', item3: '5*200,980000715*40,970011901*3', item4: '5*100,980000715*25,970011901*1', item5: '980000715*15,960000010*5' },
};

import { ACTIVITYID } from '#game/activity/activityKinds';
import { OPENBAO_CONTENT } from '#modules/openbao/contents';
import { activity } from './sevendaylateron';

/** The boss of the server's first week: what places bring. */
export const rows = activity('OPENBAOBOSS', ACTIVITYID.OPENBAOBOSS, { name: 'BOSS Khai Mở', contenttype: OPENBAO_CONTENT, opentype: 2, openvalue: '1-7' }, [
  ['1', '5*100,980000715*40,960000010*20'], ['2-3', '5*60,980000715*25,960000010*10'], ['4-10', '980000715*15,960000010*5'], ['11-50', '980000715*5'],
].map(([condition, items]) => ({ condition, items })));

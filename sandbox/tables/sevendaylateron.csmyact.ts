import { activity } from './sevendaylateron';

/** Runs when it is begun: "/event 390000 10". */
export const rows = activity('CSMYACT', 710, {
  name: 'Trừ Ma Vệ Đạo', desc: 'Ma khí tràn về trong chốc lát. Hạ yêu thú trước khi nó tan.', contenttype: 1, contentvalue: 'killed', infotype: 1, infomodel: 'Đã hạ: %1',
}, [
  { condition: '3', items: '980000715*5', desc: 'Hạ 3 yêu thú' }, { condition: '10', items: '980000761*2', desc: 'Hạ 10 yêu thú' },
]);

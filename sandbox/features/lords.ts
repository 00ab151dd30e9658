import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { post } from './email';

/** Which lords have written to him today; 0 for all others together. */
const written = (player: Player) => player.daily('lords', () => ({ by: [] as number[] }));

/** Who falls to a boss learns from himself how he did it. */
export const feature: Feature = {
  killed(killer, victim) {
    if (!(killer instanceof Monster && killer.table.showtube && victim instanceof Player)) return;
    const { by } = written(victim);
    const idle = [...new Set(victim.world.features.flatMap(({ idle: idleOf }) => idleOf?.(victim) ?? []))];
    if (idle.length) victim.tip(`${killer.name}: "${idle[0]}"`);
    const writer = killer.table.isLord ? killer.table.id : 0;
    if (by.includes(writer)) return;
    by.push(writer);
    victim.changed();
    const aside = killer.table.lifts ? ['Vòng đỏ dưới chân là chỗ ta sắp ngả lưng. Thấy thì bước ra, ta có giấu đâu.'] : [];
    post(victim, {
      title: 'Vì sao ngươi ngủ trước ta',
      sendName: killer.name,
      content: idle.length
        ? `Ta chỉ trở mình thôi.\n${[...idle, ...aside].join('\n')}\nXong rồi lại tới, ta còn nằm đây.`
        : `Suýt nữa thì ta dậy thật. ${[...aside, 'Mang thêm Hồi Huyết Đan rồi lại tới, ta còn nằm đây.'].join(' ')}`,
    });
  },
};

import { isKind } from '#game/map/mapKindTable';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import { winnerOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { attached, post } from './email';

const POTION = 960_000_601;
/** Which lords have written to him today; 0 for all others together. */
const written = (player: Player) => player.daily('lords', () => ({ by: [] as number[] }));

/** Runs over the top of the screen. */
const NEWS = 2009;
const felled = (player: Player) => player.memory('felled', () => ({ bosses: [] as number[] }));

/** The first time that somebody beats a boss of the fields all who are there hear of it. */
function praise(player: Player, { home, table }: Monster): void {
  const { bosses } = felled(player);
  if (!table.lifts || home.copy || bosses.includes(table.id)) return;
  bosses.push(table.id);
  player.changed();
  const news = chatLine.make({ channel: NEWS, senderName: 'SYSTEM', message: `${table.name} ngủ yên rồi! ${player.name} lần đầu hạ được nó.` });
  for (const witness of home.players) witness.send(Commands.MSG_TALK, chatLine, news);
}

/** There little else of his counts, and what else he could do would help him little. */
const atSea = 'Ở Sơn Hải, sức ngươi mang từ ngoài vào chỉ còn một phần nghìn. Nuôi trang bị Sơn Hải rồi hãy tới.';

/** What they have said to those who lie there: these hear it when they have got up. */
const lastWords = new WeakMap<Player, { boss: Monster; words: string }>();

/** Who falls to a boss learns from himself how he did it. */
export const feature: Feature = {
  revived(player) {
    const last = lastWords.get(player);
    lastWords.delete(player);
    // His team may have beaten it while he lay there.
    if (last && last.boss.life > 0) player.tip(last.words);
  },

  killed(killer, victim) {
    // Of several who fight him it is the one whose spoils they are, not whoever struck last.
    const winner = victim instanceof Monster ? winnerOf(victim, killer) : undefined;
    if (winner instanceof Player) praise(winner, victim as Monster);
    if (!(killer instanceof Monster && killer.table.showtube && victim instanceof Player)) return;
    const { by } = written(victim);
    // Whoever has come too early falls however strong he is: that he hears first.
    const early = killer.tooEarly(victim)
      ? [`Ngươi cấp ${victim.level}, ta cấp ${killer.level}. Kém ta càng nhiều cấp, trúng đòn càng đau: lên cấp rồi hãy tới.`]
      : [];
    const idle = isKind('isInshanhai', killer.home.id)
      ? [atSea]
      : [...early, ...new Set(victim.world.features.flatMap(({ idle: idleOf }) => idleOf?.(victim) ?? []))];
    if (idle.length) lastWords.set(victim, { boss: killer, words: `${killer.name}: "${idle[0]}"` });
    const writer = killer.table.isLord ? killer.table.id : 0;
    if (by.includes(writer)) return;
    by.push(writer);
    victim.changed();
    const aside = killer.table.lifts ? ['Vòng đỏ dưới chân là chỗ ta sắp ngả lưng. Thấy thì bước ra, ta có giấu đâu.'] : [];
    post(victim, {
      title: 'Vì sao ngươi ngủ trước ta',
      sendName: killer.name,
      content: idle.length
        ? `Ta chỉ trở mình thôi.\n${[...idle, ...aside].join('\n')}\nXong rồi lại tới, ta còn nằm đây. Kèm ít thuốc, kẻo ngươi lại quên mua.`
        : `Suýt nữa thì ta dậy thật. ${[...aside, 'Kèm ít Hồi Huyết Đan: uống rồi lại tới, ta còn nằm đây.'].join(' ')}`,
      isHaveAttach: 1,
      ...attached([{ item: POTION, num: 5 }]),
    });
  },
};

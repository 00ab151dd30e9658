/*
 * Opens prize boxes with the scroll of the land that is open today, and sets up the tries at its
 * bosses through bossTickets. The number of boxes opened is kept per scroll in the player's
 * memory. It decides when an extra step prize is due and is sent back by tell.
 */
import { ActionId } from '#game/net/ActionId';
import { BossAct } from '#game/net/BossRecords';
import { LANDS, landOf, landOn, layerOf, opensOnDay } from '#modules/uplevboss/lands';
import { ScrollAnswer, scrollPrizes, stepPrizes, STEPS } from '#modules/uplevboss/scrolls';
import { chance } from '../server/chance';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { bossTickets } from '../server/bossTickets';

/**
 * The sorted order fixes which place in the answer belongs to which scroll.
 */
const scrolls = LANDS.map(({ scroll }) => scroll).sort((a, b) => a - b);
const opened = (player: Player): Record<number, number> => player.memory('holyScrolls', () => ({}) as Record<number, number>);

/**
 * setUsed is taken out for the cheat; the rest is spread into the feature.
 */
const { setUsed, ...tries } = bossTickets({
  name: 'uplevboss', sort: 102, ticket: 950_000_005, act: BossAct.reinBossNum,
  refusal({ world: { serverDay } }, { number }) {
    if (landOf(number) !== landOn(serverDay)) return 'Thánh Địa này đang đóng cửa';
    return serverDay < opensOnDay(layerOf(number)) ? 'Tầng này chưa mở' : undefined;
  },
});

/** The holy lands: which is open, six tries a day, and boxes that scrolls open. */
export const feature: Feature = {
  functions: { UPLEVBOSS: { name: 'Tăng Bậc Thánh Địa', level: 72 } },
  ...tries,
  actions: {
    [ActionId.toQueryMijuanShow]: (player, [scroll]) => {
      if (scroll) open(player, scroll);
      tell(player);
    },
  },
  cheats: { holytries: { about: 'số lượt Thánh Địa đã dùng hôm nay', run: (player, [used]) => setUsed(player, used) } },
};

function tell(player: Player): void {
  player.answer(ActionId.toQueryMijuanShow, [ScrollAnswer.opened, ...scrolls.map((scroll) => opened(player)[scroll] ?? 0)]);
}

/** A box of the land that is open now; every so many bring something besides. */
function open(player: Player, scroll: number): void {
  const land = landOn(player.world.serverDay);
  if (LANDS[land - 1]?.scroll !== scroll) return player.tip('Thánh Địa này đang đóng cửa');
  const [common, good, rare] = scrollPrizes(land);
  // The second chance is drawn only if the first fails: rare 10%, good 0.9 * 0.3 = 27%, common
  // 63%.
  const { item, num } = chance(0.1) ? rare : chance(0.3) ? good : common;
  // Looks up the count this box will bring; -1 means no step is reached and nothing is added.
  const step = STEPS.indexOf((opened(player)[scroll] ?? 0) + 1 as never);
  const further = step < 0 ? [] : [stepPrizes(land)[step]];
  const won = [{ item, num }, ...further].map((prize): [number, number] => [prize.item, prize.num]);
  // Room is checked before the scroll is taken, so a full pack costs nothing.
  if (!player.bag.fits(...won)) return player.tip(packIsFull);
  if (!player.bag.take(scroll)) return player.tip('Không có Bí Quyển');
  opened(player)[scroll] = (opened(player)[scroll] ?? 0) + 1;
  player.changed();
  player.bag.award(...won);
  tell(player);
  player.answer(ActionId.toQueryMijuanShow, [ScrollAnswer.won, item, num]);
}

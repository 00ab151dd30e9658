/*
 * Runs a draw for prizes in two steps that share one remembered record: draw() takes the price,
 * picks a prize and notes it as won, and give() hands it over later. The client asks for the
 * second step with take or state, so a prize still waiting is also handed out when the state is
 * asked for. Bosses leave the key that a draw is paid with.
 */
import { activityOf } from '#game/activity/activityTables';
import { BeastKing, CONSOLATION, drawOf } from '#game/activity/beastKing';
import { WheelContent } from '#game/activity/wheels';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import { STARS } from '#modules/beastking/contents';
import { activities } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import type { World } from '../server/World';
import { beastChests, beastKey } from '../tables/itemtype.beastking';
import { pick } from './draws';

/** What a draw has brought and he has not been given yet. */
const held = (player: Player): { won?: number } => player.memory('beastking', () => ({}));
/**
 * Gives the first activity of this content type that is running now, or undefined, on which draw()
 * tells him that it is over.
 */
const lottery = (world: World): number | undefined => {
  const main = activities.all(world).find(({ id, contenttype }) => contenttype === WheelContent.beastKing && activities.runs(world, activityOf(id)));
  return main && activityOf(main.id);
};

export const feature: Feature = {
  functions: { BEASTKINGACT: { name: 'Thú Vương Đại Hội', place: 'festivals', level: 115, icon: ['fox-head', 'red'], activitytime: 1 } },
  pictures: Object.fromEntries(
    (['fox-head', 'unicorn', 'spiked-dragon-head'] as const).map((emblem, i) => [
      `beastking/img_beast_${i + 1}.png`,
      { w: 96, h: 96, emblem, tone: (['steel', 'violet', 'gold'] as const)[i] },
    ]),
  ),

  icons: {
    'item/9005': ['scroll-unfurled', 'red'],
    'item/9006': ['fox-head', 'steel'],
    'item/9007': ['locked-chest', 'red'],
    'item/9008': ['locked-chest', 'gold'],
  },
  activities: {
    [WheelContent.beastKing]: { refuses: () => 'Phải rút mới có' },
    [STARS]: { text: StringId.beastKingTarget },
  },
  actions: {
    [ActionId.toBeastKing](player, [act, type]) {
      if (act === BeastKing.take || act === BeastKing.state) give(player);
      else if (act === BeastKing.spin) draw(player, type);
    },
  },
  uses: Object.fromEntries(
    beastChests.map(({ id, gives }) => [
      id,
      (player: Player, amount: number) => player.bag.award(...gives.map(([item, num]): [number, number] => [item, num * amount])),
    ]),
  ),
  fell(_monster, lay, isBoss) {
    // One key for a boss, none for other monsters.
    if (isBoss) lay(beastKey, 1);
  },
  cheats: { beastkeys: { about: 'số Lệnh Thú Vương', run: (player, [count = 20]) => void player.bag.give(beastKey, count) } },
};

function draw(player: Player, type: number): void {
  const { world, bag } = player;
  const activity = lottery(world);
  const row = activity && activities.row(world, activity, type);
  if (!row) return player.tip('Hoạt động đã kết thúc');
  // A prize still waiting is handed over first, because the new one would overwrite it in the
  // record.
  give(player);
  const { price, prizes } = drawOf(beastKey, row);
  // If he cannot pay, it ends here without a draw.
  if (!bag.pay([price])) return;
  const rated = prizes.map(({ item, rate }) => ({ item, rate: Number(rate) }));
  // The consolation takes what the rates leave of 100: with prizes at 10 and 25 it gets 65.
  const { item } = pick([...rated, { item: CONSOLATION.item, rate: 100 - rated.reduce((sum, { rate }) => sum + rate, 0) }]);
  held(player).won = item;
  player.changed();
  player.answer(ActionId.toBeastKing, [BeastKing.spin, type, item]);
  world.happens('drew', player, 1, GameFunNumber.BEASTKINGACT);
}

/** The prize is his once, however often he asks. */
function give(player: Player): void {
  const mine = held(player);
  const { won } = mine;
  if (!won) return;
  // The note is removed before the award, so asking again finds nothing to give.
  delete mine.won;
  player.changed();
  // The consolation comes in its own number, any other prize as a single piece.
  player.bag.award([won, won === CONSOLATION.item ? CONSOLATION.num : 1]);
  player.answer(ActionId.toBeastKing, [BeastKing.take, 0, won]);
}

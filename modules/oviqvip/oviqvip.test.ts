/*
 * Checks the sold daily gifts on a table of three rows, with the member level, the channel and the
 * KNB set by hand. Lines are built anew for every amount, as refusal and leads are fixed when a
 * line is made.
 */
import { expect, test, vi } from 'vitest';
import type { Offer } from '#game/activity/claim';
import { OVIQ } from '#game/channel/channels';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { OviqVipModule } from './OviqVipModule';

test('a daily gift for KNB is bought after a question; who lacks them is led to where they are had, who is no such member to where he becomes one', () => {
  // The levels asked for are 2, 5 and 8, so a member of level 5 may buy the first two.
  testGame({ oviqgamememberd: Object.fromEntries([4, 5, 6].map((id, i) => [id, { id, openvalue: 2 + 3 * i, price: '150|60', items: '7*1' }])) });
  const { webParam } = Game;
  Game.webParam = { ...webParam, channelKey: OVIQ } as never;
  const member = vi.spyOn(Game.player, 'platformLevel', 'get').mockReturnValue(5);
  const recharge = vi.spyOn(Logics.daBaoBiLogic, 'goRecharge').mockReturnValue(undefined as never);
  const [, daily] = new OviqVipModule()['offers']();
  const gifts = (knb: number): Offer[] => {
    Game.player.updateFromArray([{ key: PlayerAttrib.ATTRIB_EMONEY, value: knb }]);
    return daily.lines().map(({ parts }) => parts[0] as Offer);
  };
  // Exactly the price is enough; one KNB less, below, is a shortage.
  const [first, second, third] = gifts(60);
  expect([first.refusal, second.refusal, third.refusal, first.price, first.question]).toEqual([
    undefined, undefined, 'Cấp VIP Vonek của bạn không đủ', [{ item: 5, num: 60 }], 'Xác định tốn 60 KNB để Mua?',
  ]);
  const short = gifts(59)[1];
  short.leads!();
  expect([short.refusal, recharge.mock.calls.length]).toEqual([{ item: 5, num: 60 }, 1]);
  asked.length = 0;
  second.send(1);
  // The daily act is 3 and the second place is sent as 2; the argument given to send plays no
  // part.
  expect(asked).toEqual([['sendOviqVip', 3, 2]]);
  member.mockReturnValue(4);
  expect(gifts(60)[1].refusal).toBe('Cấp VIP Vonek của bạn không đủ');
  vi.restoreAllMocks();
  Game.webParam = webParam;
});

/*
 * Lets players draw prizes during a recurring window. The time of the world decides the window,
 * and the DRAW action either reports the number drawn so far or performs draws through drawFrom.
 * The total is kept for each player and handed to drawFrom with every request. At login the
 * winners' list is brought up to date and told.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { divinationAt } from '#game/items/divination';
import { EquipBaseStringTable } from '#game/items/EquipBaseStringTable';
import { ActionId } from '#game/net/ActionId';
import { StringUtils } from '#game/utils/StringUtils';
import { DRAW } from '#modules/mozundivination/MoZunDivinationProxy';
import { divination, divinationPrizes } from '#modules/mozundivination/prizes';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { serverZoneMinutes } from '../server/roleOf';
import type { World } from '../server/World';
import { drawFrom, othersDrew, prizesIn, tellWinners } from './draws';

/**
 * Midnight of 1 January 2023 in the server's zone, as UTC milliseconds: with a zone of 420 minutes
 * it is 17:00 UTC of the day before.
 */
const firstRoundMs = Date.UTC(2023, 0, 1) - serverZoneMinutes * 60_000;
const windowOf = ({ nowMs }: World): ReturnType<typeof divinationAt> => divinationAt(nowMs, firstRoundMs);
const prizesOf = (world: World): ReturnType<typeof prizesIn> => prizesIn(world, divinationPrizes.name);
const drawnBy = (player: Player) => player.memory('divination', () => ({ drawn: 0 }));
const frames = ['white', 'green', 'blue', 'purple', 'orange', 'gold', 'red', 'pink', 'rainbow'];

/** The demon lord's divination, which brings his gear for three days in each 24. */
export const feature: Feature = {
  functions: { MOZUNDIVINATION: { name: 'Bói Toán Ma Tôn', place: 'festivals', level: 75, icon: ['crystal-ball', 'violet'] } },
  pictures: Object.fromEntries(
    frames.map((name, colour) => [StringUtils.format(EquipBaseStringTable.colorFrameUrl, colour), { w: 80, h: 80, piece: `cell-q${colour}-${name}` }]),
  ),

  actions: {
    [ActionId.loginOK](player) {
      // Comes before tellWinners, so that the list told at login already holds what the others
      // drew.
      othersDrew(player.world, divination.winners, prizesOf(player.world));
      tellWinners(player, divination.winners);
    },
    [DRAW]: (player, [count]) => {
      const { world } = player;
      const mine = drawnBy(player);
      // A request without a count only asks for the total, and is answered outside the window too.
      if (!count) return player.answer(DRAW, [mine.drawn]);
      // A start that still lies ahead means that no round is open now.
      if (world.nowMs < windowOf(world).startTime) return player.tip(StringTable.ACTIVITY_NOT_OPEN);
      const prizes = prizesOf(world);
      const won = drawFrom(player, { ...divination, prizes, lists: [0, divination.winners] }, count, mine.drawn);
      // When drawFrom returns nothing, the total stays as it was and no result is sent.
      if (!won) return;
      mine.drawn += count;
      player.changed();
      world.happens('drew', player, count, GameFunNumber.MOZUNDIVINATION);
      // Sends the new total and then the places of the prizes, counted from 1: a total of 12 with
      // the third and the first prize becomes "12|3|1". The search goes by identity, so it needs
      // the same prizes array that was given to drawFrom.
      player.answer(DRAW, [], [mine.drawn, ...won.map((prize) => prizes.indexOf(prize) + 1)].join('|'));
    },
  },

  cheats: {
    divination: {
      about: 'đến ngày bói toán của Ma Tôn, thêm số Ma Tôn Lệnh',
      run: ({ bag, world }, [amount = 10]) => {
        // A positive wait moves the clock of the world forward to the start; in an open round only
        // the keys are given.
        const waitMs = windowOf(world).startTime - world.nowMs;
        if (waitMs > 0) world.skip(waitMs);
        bag.give(divination.key, amount);
      },
    },
  },
};

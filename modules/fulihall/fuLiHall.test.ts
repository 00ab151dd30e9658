/*
 * Checks the condition on the votes' tab against its two parts, a page for votes and an open
 * function. Three of the four combinations are tried, and only both together show it.
 */
import { expect, test } from 'vitest';
import { page } from '#core/page';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { fuLiHall } from './fuLiHall';

test('votes have a tab where whoever hosts the game has a page for them, once their function is open', () => {
  testScreens();
  const isShown = (feedbackApp: (() => void) | undefined, isOpen: boolean): boolean => {
    Object.assign(page, { feedbackApp });
    Logics.distributeLogic.isFunctionOpen = () => isOpen;
    // The condition is evaluated anew at each call, so the changed page and function count
    // although the hub was built earlier.
    return fuLiHall.pages.find(({ fun }) => fun === GameFunNumber.VOTEAPP)!.when!();
  };
  expect([isShown(undefined, true), isShown(() => undefined, false), isShown(() => undefined, true)]).toEqual([false, false, true]);
});

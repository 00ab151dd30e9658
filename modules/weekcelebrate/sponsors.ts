import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { WeekContent } from './contents';

/** The activity in which a sponsor's red packets can be had, while it runs. */
export const sponsorsNow = (): CommonActivityMainData | undefined => (
  Logics.funnyActLogic.running(GameFunNumber.WEEKCELEBRATE).find(({ contenttype }) => contenttype === WeekContent.sponsors)
);

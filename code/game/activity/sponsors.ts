import type { CommonActivityMainData } from './CommonActivityMainData';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { Logics } from '#game/Logics';

const first = numbers.festivals.content;
/** Content types of the weekly celebration: a picture that is lit piece by piece, tasks that change with the week, and what a sponsor gives to all. */
export const WeekContent = { picture: first + 1, tasks: first + 2, sponsors: first + 5 } as const;

/** The activity in which a sponsor's red packets can be had, while it runs. */
export const sponsorsNow = (): CommonActivityMainData | undefined => (
  Logics.funnyActLogic.running(GameFunNumber.WEEKCELEBRATE).find(({ contenttype }) => contenttype === WeekContent.sponsors)
);

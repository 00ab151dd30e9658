import { assign } from '#engine/assign';
import { stage } from '#engine/Stage';
import type * as PhoneScreens from './mobile';

/** What only phones have on their main screen. It is there before the game is entered. */
export const phone = {} as typeof PhoneScreens;

/** A script of its own: nobody else fetches it. */
export async function loadPhone(): Promise<void> {
  if (stage.onMobile) assign(phone, await import('./mobile'));
}

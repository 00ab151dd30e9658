import { content } from '#game/activity/contentTypes';
import { mask, num, skip } from '#game/activity/words';
import { numbers } from '#game/data/numbers';

/** What the stars are counted by that the beast king's targets ask for; it has no page. */
export const STARS = numbers.themedEvents.content + 60;

content(STARS, { read: [skip, skip, num('myvalue'), mask(), skip], shown: () => false });

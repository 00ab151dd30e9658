import { content } from '#game/activity/contentTypes';
import { numbers } from '#game/data/numbers';

/** The content of the opening boss's activity: its rows tell what places bring, nobody claims them. */
export const OPENBAO_CONTENT = numbers.fixedHours.content;

content(OPENBAO_CONTENT, { row: { reached: () => false }, panel: 'openbao.OpenbaoView' });

import { isWaiting } from '#game/activity/CommonActivityRewardData';
import { type Content, type Line, tabsOf } from '#game/activity/contentTypes';
import type { HubPage } from '#game/module/hub';

/** The tabs within an activity's page: each has a dot while one of its lines calls the player. */
export const partTabs = (content: Content, lines: () => readonly Line[]): HubPage[] => tabsOf(content).map((name, tab) => ({
  name, dot: () => lines().some((line) => line.tab === tab && line.calls !== false && line.parts.some(isWaiting)),
}));

import type { HallEvent } from '#game/activity/ActHallLogic';
import { twoDigits } from '#game/utils/twoDigits';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { ActNoticeStringTable } from './ActNoticeStringTable';

/** So shortly before an event its seconds are counted. */
const SOON_S = 600;
const MOST = 3;

export type Noticed = Pick<HallEvent, 'isOpen' | 'openOverTime' | 'endOverTime' | 'config'>;

/** Those that run, then those still to come, both in the order of the day's list: whoever presses the bar finds what it tells of. */
export const nextEvents = <Event extends Noticed>(events: readonly Event[], secondsLeftToday: number): Event[] =>
  stillToday(events, secondsLeftToday)
    .sort((a, b) => Number(b.isOpen) - Number(a.isOpen))
    .slice(0, MOST);

const stillToday = <Event extends Noticed>(events: readonly Event[], secondsLeftToday: number): Event[] => (
  events.filter(({ isOpen, openOverTime }) => isOpen || (openOverTime > 0 && openOverTime < secondsLeftToday))
);

/** The player's own events; when they are over for today, those of all, which may still run. */
export function tellable<Event extends Noticed>(all: readonly Event[], concerns: (event: Event) => boolean, secondsLeftToday: number): readonly Event[] {
  const own = all.filter(concerns);
  return stillToday(own, secondsLeftToday).length ? own : all;
}

/** What the bar tells of: an event that runs, or the one that opens first. */
export function nextEvent<Event extends Noticed>(events: readonly Event[], secondsLeftToday: number): Event | undefined {
  const all = stillToday(events, secondsLeftToday);
  return all.find(({ isOpen }) => isOpen) ?? all.sort((a, b) => a.openOverTime - b.openOverTime)[0];
}

/** "09:59", or when it opens. */
export const opensAt = ({ openOverTime, config: { time } }: Noticed): string =>
  openOverTime <= SOON_S ? TimeUtils.formatTimeSec(openOverTime) : time.slice(0, 5);

/** "Kết thúc 21:30": without the time it would read as if it were over. */
export const endsAt = ({ config: { time } }: Noticed): string => `${ActNoticeStringTable.over} ${time.split('-').at(1)?.slice(0, 5) ?? ''}`.trim();

export function barTime(event: Noticed): string {
  if (!event.isOpen) return `${ActNoticeStringTable.opens} ${event.openOverTime <= SOON_S ? 'sau ' : ''}${opensAt(event)}`;
  const left = Math.max(0, event.endOverTime);
  return StringUtils.format(ActNoticeStringTable.endsAt, ...[left / 3600, (left / 60) % 60, left % 60].map((part) => twoDigits(Math.floor(part))));
}

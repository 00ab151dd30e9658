import { named } from './EName';

/** Notifications that `core` raises or hears. */
export const CoreEvent = {
  /** New hours, tens of minutes and days of the server's clock. */
  time_hours_change: named<[hour: number]>('time_hours_change'),
  time_mins_change: named<[time: [hour: number, minute: number]]>('time_mins_change'),
  gameMidNight: named<[]>('gameMidNight'),
  /** The frame rate has been steady long enough: one of `PerformanceParam`'s qualities. */
  gamequality: named<[quality: number]>('gamequality'),
  /** The page is hidden, or shown again. */
  client_minisize: named<[isHidden: boolean]>('client_minisize'),
};

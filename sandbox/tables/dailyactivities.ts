import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { Emblem } from '../art/look/emblems';
import type { Tone } from '../art/look/pieces';
import type { PictureRecipe } from '../pictures';
import type { Rows } from './Tables';

const solo = 3;

/** Lists of weekdays from 1 for Monday, and of the server's days: "1-5,7", "8-". Left out, it is every day. */
interface Days { weekdays?: string; serverdays?: string }
/** `fun` is what it opens, `uisuffix` names its pictures. */
export type Event = readonly [id: number, name: string, time: string, fun: number, uisuffix: string, emblem: Emblem, tone: Tone, type?: number, days?: Days];
const events: readonly Event[] = [
  [9, 'Luận Kiếm 3v3', '13:00:00-13:30:00', F.CROSSSERVER3v3, '3v3', 'crossed-swords', 'steel'],
  [10, 'Luận Kiếm Đêm', '21:30:00-22:00:00', F.CROSSSERVER3v3, '3v3n', 'moon', 'blue'],
  [12, 'Đơn Đấu Trưa', '12:00:00-12:30:00', F.SINGLECROSS, '1v1', 'swords-emblem', 'gold', solo],
  [13, 'Đơn Đấu Tối', '19:30:00-20:00:00', F.SINGLECROSS, '1v1n', 'sword-clash', 'violet', solo],
  [15, 'Trận Chiến Phe', '14:00:00-14:20:00', F.CAMPWARFARE, 'zy', 'flying-flag', 'red'],
  [22, 'BOSS Thế Giới', '20:30:00-21:00:00', F.WORLDBOSS, 'boss', 'spiked-dragon-head', 'red'],
];

export interface HallRow { id: number; name: string; time: string; type: number; functionid: number; distributeid: number; distribute: number; uisuffix: string; emblem: Emblem; tone: Tone; weekdays?: string; serverdays?: string }

/** When the events of the day open, by the server's clock. */
export const rows = hours(events);

/** Rows for events that a feature tells in a file of its own: `dailyactivities.abattoir.ts`. */
export function hours(all: readonly Event[]): Rows<HallRow> {
  return Object.fromEntries(all.map(([id, name, time, fun, uisuffix, emblem, tone, type = 1, days]) => [id, { id, name, time, type, functionid: fun, distributeid: fun, distribute: fun, uisuffix, emblem, tone, ...days }]));
}

/** The icon, card and title of events in the hall. */
export function hallPictures(all: Rows<HallRow>): Record<string, PictureRecipe> {
  return Object.fromEntries(Object.values(all).flatMap(({ uisuffix, name, emblem, tone }) => [
    [`res/gui/acthallicon/icon_acthall_${uisuffix}.png`, { w: 88, h: 88, emblem, tone }],
    [`res/gui/acthallenter/icon_acthallenter_${uisuffix}.png`, { w: 92, h: 92, emblem, tone }],
    [`res/gui/acthallenter/title_acthall_${uisuffix}.png`, { w: 170, h: 34, text: name }],
  ]));
}

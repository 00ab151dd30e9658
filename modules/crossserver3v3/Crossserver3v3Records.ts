import { int64, own, record, restText } from '#game/net/record';

/** MSG_CROSSSERVER3V3. A parameter of 0 is not written. */
export const TeamArenaAct = {
  info: 1, day: 2, takeDaily: 3, takeGrade: 4, matching: 5, match: 6, cancel: 7, state: 8, camps: 9, result: 10, won: 11, scores: 12, exit: 20,
} as const;

export const arenaInfo = record({ points: int64, gradeMask: int64, suit: int64 });
export const dayInfo = record({ battles: int64, wins: int64, mask: int64 });
/** From when on the player may ask again, and since when he waits: YYYYMMDDhhmmss, 0 for none. */
export const matchingInfo = record({ next: int64, start: int64 });
export const campInfo = record({ reserved: int64, reserved2: int64, reserved3: int64, text: restText });
export const battleResult = record({ camp: int64, mvp: int64, reserved: int64, text: restText });
/** How far the battle is: both camps look at each other, they fight, or it is over. */
export const BattlePhase = { over: 0, show: 1, fight: 2 } as const;
/** And when it ends: YYYYMMDDhhmmss. */
export const battleState = record({ phase: int64, endsAt: own(int64) });
/** Of camp 1 and camp 2. */
export const campScores = record({ one: int64, two: int64 });

/** Somebody in a battle. What the server does not know of him is 0. */
export interface Crossserver3v3Info {
  playerId: number;
  /** 1 or 2. */
  campId: number;
  name: string;
  profession: number;
  score: number;
  headunreal: number;
  headframeunreal: number;
}

/** Records separated by "<", their fields by ">". One that names nobody ends the list. */
export function readCamps(text: string): Crossserver3v3Info[] {
  const all: Crossserver3v3Info[] = [];
  for (const record of text.split('<')) {
    const [playerId, campId, name = '', ...more] = record.split('>');
    if (!Number(playerId) || !Number(campId)) break;
    const [profession = 0, score = 0, headunreal = 0, headframeunreal = 0] = more.map((field) => Number(field) || 0);
    all.push({ playerId: Number(playerId), campId: Number(campId), name, profession, score, headunreal, headframeunreal });
  }
  return all;
}

export const writeCamps = (all: readonly Crossserver3v3Info[]): string =>
  all
    .map(({ playerId, campId, name, profession, score, headunreal, headframeunreal }) =>
      [playerId, campId, name, profession, score, headunreal, headframeunreal].join('>'),
    )
    .join('<');

/** Players and their kills in turn, all separated by ">". */
export function readKills(text: string): Map<number, number> {
  const fields = text.split('>').map(Number);
  return new Map(fields.flatMap((id, i) => (i % 2 === 0 && id ? [[id, fields[i + 1] || 0] as const] : [])));
}

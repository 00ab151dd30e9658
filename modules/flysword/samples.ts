import { assign } from '#engine/assign';
import { sampleRun } from '#game/dungeon/sampleRun';
import { villaMaps } from '#game/map/mapTables';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { stagesOf } from './flight';
import { flySwordModule } from './FlySwordModule';

const { flight, soul, villa } = flySwordModule;

export const samples = {
  FlySwordAwardDialog: sample(() => ({ eventH: 13, beforeH: 10 })),
  FlySwordVillaItem: sample(() => ({ place: 0, choose() {} })),
  FlySwordVillaRender: sample(() => ({ page: 0, chosen: 0, choose() {} })),
};

/** The player has flown past most of the day's events: the first prize was taken, the second waits, of the third he has won a stage. */
function fly(): void {
  const progress = [9, 9, 1];
  const today = flight.events.map((event, i) => ({ ...event, progress: Math.min(stagesOf(event.row), progress[i] ?? 0), isTaken: i === 0 }));
  Reflect.set(flight, 'today', today);
  Reflect.set(flight, 'metres', 47);
}

/** The soul has evolved so many times, and its parts have these levels. */
function soulAt(evolution: number, ...levels: readonly number[]): void {
  const owned = Object.fromEntries(levels.map((star, i) => [i + 1, { star }]));
  assign(soul, { evolution, skill: 0, parts: Object.create(soul.parts, { owned: { value: owned, enumerable: true } }) } as object);
}

/** So many bosses have fallen on the villa's maps: on the third one less than it takes. */
function hunt(): void {
  const [first, second, third] = villaMaps.rows().map(({ killnum }) => killnum);
  assign(villa, { fallen: [first + 1, second, third - 1], powers: [14_300, 21_500, 33_700, 48_100] } as object);
}

/** How else they may stand. */
export const states: ScreenStates = {
  FlySwordSoulView: {
    'it sleeps': () => soulAt(-1),
    'a level is missing before it evolves': () => soulAt(0, 10, 10, 9),
    'it can evolve': () => soulAt(1, 20, 20, 20),
  },
  FlySwordVillaPannel: { 'the third map lacks a boss': hunt },
  FlySwordTaskView: { 'he has flown and fought': fly },
  FlySwordVillaItem: { 'it is closed': () => ({ place: 5, choose() {} }) },
  VillaTraceView: { 'he fights': () => sampleRun(villa.fights.type, 2) },
};

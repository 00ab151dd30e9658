import { sampleRun } from '#game/dungeon/sampleRun';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { stagesOf } from './flight';
import { flySwordModule } from './FlySwordModule';

const { flight, villa } = flySwordModule;

export const samples = {
  FlySwordAwardDialog: sample(() => ({ eventH: 13, beforeH: 10 })),
  FlySwordVillaItem: sample(() => ({ place: 0, choose() {} })),
  FlySwordVillaRender: sample(() => ({ page: 0, chosen: 0, choose() {} })),
};

/** He has flown past most of the day's events: the first prize was taken, the second waits, of the third he has won a stage. */
function fly(): void {
  const progress = [9, 9, 1];
  const today = flight.events.map((event, i) => ({ ...event, progress: Math.min(stagesOf(event.row), progress[i] ?? 0), isTaken: i === 0 }));
  Reflect.set(flight, 'today', today);
  Reflect.set(flight, 'metres', 47);
}

/** How else they may stand. */
export const states: ScreenStates = {
  FlySwordTaskView: { 'he has flown and fought': fly },
  FlySwordVillaItem: { 'it is closed': () => ({ place: 5, choose() {} }) },
  VillaTraceView: { 'he fights': () => sampleRun(villa.fights.type, 2) },
};

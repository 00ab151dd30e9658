import { goal, Occasion } from '#game/activity/Occasion';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

/** The title of the channel's members, for a member of level three. */
const title = (level: number, isTaken = false) => () => ({
  data: new Occasion({
    fun: GameFunNumber.PLATFORMRIGHT, figure: { code: 7, id: 2 },
    lines: () => [{ ...goal({ words: 'Hội viên Lv3', have: level, need: 3, prize: '960000010*5,5*880', isTaken, take() {} }), note: 'Công +75' }],
    steps: () => [{ label: 'Trang hội viên', send() {} }],
  }),
});

/** What its screens are opened with where all are shown in turn. */
export const samples = { PlatFormPanel2: sample(title(3)) };

/** How else they may stand. */
export const states: ScreenStates = { PlatFormPanel2: { 'his level is too low': title(2), 'he has the title': title(3, true) } };

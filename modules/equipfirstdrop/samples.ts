import { GROUPS } from '#game/items/firstDrops';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { equipFirstDropModule } from './EquipFirstDropModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  HeavenGiftEquipRender: sample(() => ({ id: 20101, showitem: 137400010, itemtype: 980000715, itemnum: 5 })),
};

const ALL = 2 ** 20 - 1;

/** The player has had all of it in his hands, and taken this much for what the skill takes. */
function find(claimed: number): void {
  const marks = Object.values(GROUPS).map((group) => [group, { earned: ALL, claimed: group === GROUPS.skill ? claimed : claimed & 0b110 }] as const);
  Reflect.set(equipFirstDropModule, 'marks', new Map(marks));
}

/** How else they may stand. */
export const states: ScreenStates = {
  HeavenGiftEquipView: {
    'all were found': () => find(0),
    'what the skill takes was taken': () => find(ALL),
  },
};

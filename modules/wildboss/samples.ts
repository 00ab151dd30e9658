import { sample } from '#game/ui/screenSamples';
import { wildBossModule } from './WildBossModule';

export const samples = {
  BigDropTipView: sample(() => void (wildBossModule.lastDrop = { monsterType: 20011, mapId: 31001, item: 960000010, name: 'Lan' })),
};

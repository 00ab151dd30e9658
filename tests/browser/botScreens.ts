import { screenSamples } from '#game/ui/screenSamples';

/** All of the game and its features, among them every screen. */
export const sources: readonly object[] = Object.values(
  import.meta.glob<object>(['../../code/game/**/*.ts', '../../modules/**/*.ts', '!**/*.test.ts', '!**/test*.ts'], { eager: true }),
);
const ofFeatures = import.meta.glob<{ samples: typeof screenSamples }>('../../modules/*/samples.ts', { eager: true });
export const samples: typeof screenSamples = Object.assign({}, screenSamples, ...Object.values(ofFeatures).map((feature) => feature.samples));

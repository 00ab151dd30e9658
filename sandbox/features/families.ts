import type { Feature } from '../server/Feature';
import { familySamples } from '../familySamples';

const samples = Object.values(familySamples);

/** Items of every family, to try their tips and screens. */
export const feature: Feature = {
  cheats: {
    family: {
      about: `một vật phẩm của mỗi họ (1-${samples.length}; 0: tất cả)`,
      run: ({ bag }, [number = 0]) => { for (const { type } of number ? samples.slice(number - 1, number) : samples) bag.give(type, 1); },
    },
  },
};

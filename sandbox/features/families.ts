/*
 * Gives a tester one sample item of each family through a cheat and supplies icons for the skills
 * listed here.
 */
import type { Feature } from '../server/Feature';
import { familySamples } from '../familySamples';

const samples = Object.values(familySamples);

/** Items of every family, to try their tips and screens. */
export const feature: Feature = {
  icons: {
    'skill/7101': ['crown', 'gold'],
    'skill/7102': ['heart-shield', 'blue'],
    'skill/7103': ['fox-head', 'jade'],
    'skill/7104': ['tiger-head', 'gold'],
    'skill/7105': ['tiger-head', 'red'],
    'skill/7110': ['fire-ring', 'gold'],
    'skill/7111': ['dragon-breath', 'red'],
    'skill/7120': ['fox-tail', 'pink'],
    'skill/7130': ['lotus', 'jade'],
    'skill/4008': ['heart-shield', 'red'],
    'skill/4009': ['dragon-shield', 'gold'],
    'skill/4010': ['layered-armor', 'blue'],
  },

  cheats: {
    family: {
      about: `một vật phẩm của mỗi họ (1-${samples.length}; 0: tất cả)`,
      // Numbers start from 1: 3 takes the sample at index 2. 0 gives all of them, and a number
      // beyond the list gives nothing.
      run: ({ bag }, [number = 0]) => { for (const { type } of number ? samples.slice(number - 1, number) : samples) bag.give(type, 1); },
    },
  },
};

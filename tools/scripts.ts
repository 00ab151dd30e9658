/** The scripts that a page loads by address, and the sources they are made from. */
export const scripts = {
  core: { path: 'js/core', source: 'core/index.ts', key: 'coreJs' },
  lander: { path: 'js/lander', source: 'lander/index.ts', key: 'landerJs' },
  G: { path: 'js/G', source: 'code/game/index.ts', key: 'Bundle' },
  workertimer: { path: 'libs/workertimer', source: 'libs/workertimer.ts', key: 'Workertimer' },
} as const;

import { assign } from '#engine/assign';
import type { ScreenStates } from '#game/ui/screenSamples';
import { module } from './VersionNoticeModule';

/** How else they may stand. */
export const states: ScreenStates = { VersionNoticeView: { 'the gift is taken': () => void assign(module, { isGet: 1 }) } };

/*
 * Derives the activities this feature opens from the keys of packWindows.
 */
import { functionsOf } from '#game/activity/hubWindows';
import type { FeatureOpens } from '#game/module/FeatureOpens';
import { packWindows } from './packWindows';

export const opens: FeatureOpens = { activities: functionsOf(packWindows) };

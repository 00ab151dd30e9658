/*
 * Opens the functions of the sales that saleWindows lists, and no others.
 */
import { functionsOf } from '#game/activity/hubWindows';
import type { FeatureOpens } from '#game/module/FeatureOpens';
import { saleWindows } from './saleWindows';

export const opens: FeatureOpens = { functions: functionsOf(saleWindows) };

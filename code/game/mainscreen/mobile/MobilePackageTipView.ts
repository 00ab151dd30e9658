/*
 * Gives the phone's layout the behaviour that the packageTip mixin adds.
 */
import { packageTip } from '#game/mainscreen/PackageTipsView';
import { MobilePackageTipViewUI } from '#layouts/mobilemain/MobilePackageTipViewUI';

export class MobilePackageTipView extends packageTip(MobilePackageTipViewUI) {}

import { MobilePackageTipViewUI } from '#layouts/mobilemain/MobilePackageTipViewUI';
import { packageTip } from '../PackageTipsView';

export class MobilePackageTipView extends packageTip(MobilePackageTipViewUI) {}

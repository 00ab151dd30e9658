/*
 * Hands on the corral module together with its proxy.
 */
import { xmCorralModule } from './XmCorralModule';

export const module = xmCorralModule;
export const { proxy } = xmCorralModule;

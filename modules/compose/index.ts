/*
 * Hands out the module for making together with the proxy for step by step trading.
 */
import { displacing } from './displacing';

export { composeModule as module } from './ComposeModule';
export const { proxy } = displacing;

/*
 * Gives out the passes' module together with its proxy.
 */
import { module } from './ShanhaizhanlingModule';

export { module };
export const { proxy } = module;

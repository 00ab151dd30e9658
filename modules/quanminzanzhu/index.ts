/*
 * Hands out the sponsors' module and proxy under general names.
 */
import { sponsorsModule } from './QuanMinZanZhuModule';

export const module = sponsorsModule;
export const { proxy } = sponsorsModule;

/*
 * Makes the one gear module that this gear's pages share.
 */
import { GearModule } from '#game/items/GearModule';

export const module = new GearModule('isMoZunEquip');

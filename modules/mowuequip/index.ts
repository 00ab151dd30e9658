import { GearModule } from '#game/items/GearModule';
import { runes } from './targets';

export const module = new GearModule('isMoWuEquip', undefined, { up: () => runes.isWaiting });

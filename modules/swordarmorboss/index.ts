export { swordArmorBossModule as module } from './SwordArmorBossModule';

export { firstKillBossModule as module } from './FirstKillBossModule';

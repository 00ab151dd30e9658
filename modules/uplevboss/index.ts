export { uplevBossModule as module } from './UplevBossModule';

export { valdBossModule as module } from './ValdBossModule';

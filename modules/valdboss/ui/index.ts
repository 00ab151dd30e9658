export { ValdBossView } from './ValdBossView';
export { ValdBottleView } from './ValdBottleView';

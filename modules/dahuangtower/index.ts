export { towerModule as module } from './DaHuangTowerModule';

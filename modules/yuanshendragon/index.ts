export { yuanShenDragonModule as module } from './YuanShenDragonModule';

export { tongTianTaiModule as module } from './TongTianTaiModule';

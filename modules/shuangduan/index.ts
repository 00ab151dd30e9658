export { module, proxy } from './ShuangDuanModule';

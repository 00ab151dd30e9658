export { module, proxy } from './FuLiHallModule';

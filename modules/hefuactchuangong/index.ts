export { module } from './HeFuActChuanGongModule';

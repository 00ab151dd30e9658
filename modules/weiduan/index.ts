export { module } from './WeiDuanModule';

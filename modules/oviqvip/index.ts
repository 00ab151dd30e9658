export { module } from './OviqVipModule';

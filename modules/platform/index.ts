export { module } from './PlatFormModule';

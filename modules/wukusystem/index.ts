export { module } from './WuKuSystemModule';

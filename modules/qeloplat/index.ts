export { module, proxy } from './QeloPlatModule';

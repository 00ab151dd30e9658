export { juBaoDingModule as module, proxy } from './JuBaoDingModule';

export { kuaFuWorldModule as module } from './KuaFuWorldModule';

export { KuaFuWorldDialog } from './KuaFuWorldDialog';

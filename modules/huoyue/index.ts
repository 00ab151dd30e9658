export { huoYueModule as module } from './HuoYueModule';
export { proxy } from './HuoYueModule';

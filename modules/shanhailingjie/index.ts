export { shanHaiLingJieModule as module } from './ShanHaiLingJieModule';

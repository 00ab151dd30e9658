export { module, proxy } from './DravoAwardModule';

export { module } from './TimeLimitTargeModule';

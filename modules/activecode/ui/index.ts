export { ActiveCodeView } from './ActiveCodeView';

export { composeModule as module } from './ComposeModule';

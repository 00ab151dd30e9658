export { ActHallDialog } from './ActHallDialog';
export { ActHallEnterView } from './ActHallEnterView';
export { ActHallView } from './ActHallView';

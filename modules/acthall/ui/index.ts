export { ActHallEnterView } from './ActHallEnterView';
export { ActHallView } from './ActHallView';

// The shared services; on the page also the global `core`.
export { CommonPool } from './CommonPool';
export { CoreEName, named } from './EName';
export { Dictionary, Dictionary1, Dictionary2, Dictionary3 } from './Dictionary';
export { EnumActor } from './EnumActor';
export { EnumPath } from './EnumPath';
export { EventManager } from './EventManager';
export { FileTag } from './FileTag';
export { LinkListPool } from './LinkListPool';
export { LoadManager } from './LoadManager';
export { LoadTask } from './LoadTask';
export { PerformanceParam } from './PerformanceParam';
export { Session } from './Session';
export { TimerManager } from './TimerManager';
export { WebParam } from './WebParam';

export { resolveEquipModule as module } from './ResolveEquipModule';

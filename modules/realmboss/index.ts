export { realmBossModule as module } from './RealmBossModule';

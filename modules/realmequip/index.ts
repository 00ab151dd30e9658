export { module } from './RealmEquipModule';

export { fightbossModule as module } from './FightbossModules';

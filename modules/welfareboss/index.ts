export { welfareBossModule as module } from './WelfareBossModule';

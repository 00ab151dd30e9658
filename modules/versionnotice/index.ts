export { module } from './VersionNoticeModule';

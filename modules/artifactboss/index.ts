export { artifactBossModule as module } from './ArtifactBossModule';

export { RealNameView } from './RealNameView';
export { RealNameView1 } from './RealNameView1';

export { JuBaoDingView } from './JuBaoDingView';

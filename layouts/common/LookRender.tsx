import { LookCell } from '../parts';

/** An entry in the tree of any collection. */
export default <LookCell />;

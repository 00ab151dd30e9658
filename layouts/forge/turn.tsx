import { RecipePage } from '../parts';

/** Places of the body and the spare pieces that turn them. */
export const TurnView = <RecipePage members={{ __btnSyn: { label: 'Luân chuyển' } }} />;

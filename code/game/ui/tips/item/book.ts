import { lightsOf } from './effects';
import { familyOf, said } from './families';
import { headOf, itemName } from './heads';

/** All that is known of items to tell: a script of its own, which comes once the first item is in sight. */
export const book = { familyOf, said, headOf, itemName, lightsOf };

import { ORE_TAKEBACK_HELP_EXTRA } from '#modules/temporalmine/rules';
import { currency } from './virtualitem';

const [merit] = ORE_TAKEBACK_HELP_EXTRA;

/** What a helper is thanked with: merit. */
export const rows = { [merit]: currency(merit, 'Quân Công', 3, 8, 'Giúp người trong lúc nguy nan thì có, đổi được đồ trong Tiên Phường.') };

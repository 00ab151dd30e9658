import { ORE_TAKEBACK_HELP_EXTRA } from '#modules/temporalmine/rules';

const [merit] = ORE_TAKEBACK_HELP_EXTRA;

/** What a helper is thanked with: merit. */
export const rows = { [merit]: { id: merit, name: 'Quân Công', color: 3, icon: '8', desc: 'Giúp người trong lúc nguy nan thì có, đổi được đồ trong Tiên Phường.' } };

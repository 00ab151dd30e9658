import { currency } from './virtualitem';

/** What rises over the page when cultivation is gained. */
export const rows = { 34: currency(34, 'Tu Vi', 4, 45, 'Nền tảng để đột phá và chuyển sinh.') };

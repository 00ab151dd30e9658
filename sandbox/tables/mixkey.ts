import type { Rows } from './Tables';

/** Codes that players can redeem. */
export const rows: Rows<{ id: number; key: string }> = { 1: { id: 1, key: 'TIENLO2026' }, 2: { id: 2, key: 'CONLON' } };

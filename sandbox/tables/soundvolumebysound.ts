import type { Rows } from './Tables';

/** Sounds that are played softer than they are. */
export const rows: Rows<{ id: string; volume: number }> = {
  town: { id: 'town', volume: 0.6 },
  field: { id: 'field', volume: 0.6 },
  click: { id: 'click', volume: 0.8 },
};

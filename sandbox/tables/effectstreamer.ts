import type { Rows } from './Tables';

/** Lights that run over figures. */
export const rows: Rows = Object.fromEntries(['gold', 'jade', 'violet', 'flame'].map((tone, i) => [i + 1, { id: i + 1, flowAlbedoTexture: `flow_${tone}`, masktexture: 'flow_mask', flowSpeed: 0.25 }]));

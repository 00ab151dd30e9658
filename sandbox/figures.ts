/** Which figure stands for a model number of the folder "npc", where the number itself should not choose one. */
const models: Record<number, { kind: 'npc' | 'monster'; type: string }> = {
  101: { kind: 'npc', type: 'elder' },
  102: { kind: 'npc', type: 'scholar' },
  103: { kind: 'npc', type: 'guard' },
  104: { kind: 'npc', type: 'villager' },
  105: { kind: 'npc', type: 'child' },
  106: { kind: 'npc', type: 'scholar' },
  107: { kind: 'npc', type: 'villager' },
  108: { kind: 'npc', type: 'elder' },
  15208: { kind: 'monster', type: 'ogre' },
  20001: { kind: 'monster', type: 'fox' },
  20002: { kind: 'monster', type: 'wolf' },
  20003: { kind: 'monster', type: 'buffalo' },
  20004: { kind: 'monster', type: 'turtle' },
  20005: { kind: 'monster', type: 'tiger' },
  20006: { kind: 'monster', type: 'ogre' },
  20007: { kind: 'monster', type: 'vixen' },
  20008: { kind: 'monster', type: 'wraith' },
  20009: { kind: 'monster', type: 'qilin' },
  20010: { kind: 'monster', type: 'dragon' },
};

/** People below 20000, monsters from there on. */
export function modelOf(actor: string, id: string): { kind?: string; type?: string } {
  if (actor !== 'npc') return {};
  return models[Number(id)] ?? { kind: Number(id) < 20_000 ? 'npc' : 'monster' };
}

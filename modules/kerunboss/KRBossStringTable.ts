/**
 * KRBossView puts a boss row's bubbledesc in place of %1.
 */
export const KRBossStringTable = { layer: 'Đảo %1' } as const;

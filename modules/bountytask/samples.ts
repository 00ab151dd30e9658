import { sample } from '#game/ui/screenSamples';

export const samples = { BountyBossRender: sample(() => ({ place: 1, task: { bossType: 20021, bossNum: 2, killNum: 1, status: 1, star: 3 } })) };

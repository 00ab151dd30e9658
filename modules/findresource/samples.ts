import { sample } from '#game/ui/screenSamples';

const row = { id: 11, name: 'Vào Mộng', item: '960000010*1', yb: 20, needitem: 980000207 };
export const samples = { FindResourceRender: sample(() => row), FindResourceBuyDialog: sample(() => ({ row, way: 2 })) };

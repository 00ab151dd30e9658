/** Tips of the buffs that tell more than their row: a script of its own. */
export { SarnetTequanTips } from './SarnetTequanTips';
export { SpecialElixirBuffTips } from './SpecialElixirBuffTips';
export { YbRedPacketBuffTips } from './YbRedPacketBuffTips';

/*
 * Tells of three sources of experience: red packets in a block that is there in any case, then the
 * channel's client and the platform where they apply. The two helpers give a name and a text, or
 * null for a source that is not offered, and the fill spreads what remains over two prepared rows
 * and fits the height.
 */
import { microClients } from '#game/channel/microClients';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import { YbRedPacketBuffTipsUI } from '#layouts/buff/YbRedPacketBuffTipsUI';
import { BuffStringTable as T } from './BuffStringTable';
import { redPacketBonus } from './redPacketBonus';

const ACTIVE = '#6bff1b';
const INACTIVE = '#a4a4a4';
const ROW = 70;

/** More experience: by red packets, by the channel's own client, and by the platform. */
export class YbRedPacketBuffTips extends YbRedPacketBuffTipsUI {
  protected override fill(): void {
    const { commonLogic } = Logics;
    this.__labDesc.innerHTML = commonLogic.redPacketBuffIsActive()
      ? StringUtils.format(T.redPackets, redPacketBonus(commonLogic.ybRedPacketUseCount))
      : T.noRedPackets;
    // Nulls go before the rows are dealt out, so the platform moves up to the first row when the
    // client is missing.
    const shown = [microClientRow(), platformRow()].filter((row) => row !== null);
    const rows = [
      { name: this.__labName1, desc: this.__labDesc1, lines: [this.__imgLin11, this.__imgLin12] },
      { name: this.__labName2, desc: this.__labDesc2, lines: [this.__imgLin21, this.__imgLin22] },
    ];
    rows.forEach(({ name, desc, lines }, i) => {
      [name.innerHTML, desc.innerHTML] = shown[i] ?? ['', ''];
      for (const line of lines) line.visible = i < shown.length;
    });
    // One block for the red packets and one for each row shown: 70 without rows, 210 with both.
    this.height = this.__bg.height = ROW * (1 + shown.length);
    this.syncPosition();
  }
}

type Row = readonly [name: string, text: string] | null;

function microClientRow(): Row {
  const { platform, pf, isWeiduan } = Game.webParam;
  // Platform 1 with pf '3' looks up 1003; an empty, negative or non-numeric pf counts as 0 and
  // looks up 1000.
  if (!microClients.row(1000 * Number(platform) + Math.max(0, Number(pf) || 0))) return null;
  return [T.microClient, StringUtils.format(T.byMicroClient, isWeiduan ? ACTIVE : INACTIVE)];
}

function platformRow(): Row {
  const { platFormBuff, showPlatFormBuff } = Logics.commonLogic;
  if (!showPlatFormBuff) return null;
  const level = Game.player.playerSuperPlayLevel;
  // Tested from the highest down: 9 and more, then 6 to 8, then the rest.
  const text = level >= 9 ? T.byPlatform9 : level >= 6 ? T.byPlatform6 : T.byPlatform;
  return [T.platform, StringUtils.format(text, level >= 2 || platFormBuff ? ACTIVE : INACTIVE)];
}

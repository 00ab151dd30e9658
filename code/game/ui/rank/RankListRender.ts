import { MEDALS } from '#game/arena/bandPrize';
import type { Reward } from '#game/items/rewards';
import type { Ranking } from '#game/rank/RankList';
import type { RankRecord } from '#game/net/FeatureRecords';
import { RankStringTable, scoreText } from '#game/rank/RankStringTable';
import { showInRow } from '#game/ui/cell/showRewards';
import { realmPicture } from '#game/ui/realmPicture';
import { RankListRenderUI } from '#layouts/common/RankListRenderUI';

/** Names move up where the place asks for something. */
const NAME_Y = { alone: 12, above: 3 };

/** Room between name and score. */
const PRIZES = { width: 172, scale: 0.6 };

/** A place of a ranking. Its record: `id` the place, `data` who stands there, `param0` what a score is where the ranking has no row, `param1` what the place brings, `param2` what it asks for. */
export class RankListRender extends RankListRenderUI {
  override draw(): void {
    super.draw();
    const { id: place = 0, data, isSelected, param0, param1, param2 } = this.dataSource;
    const record = data as RankRecord | undefined;
    this.__rank.text = `${place}${RankStringTable.STRINGS[1]}`;
    this.__rank.visible = place > MEDALS;
    this.__imgRank.visible = place <= MEDALS;
    if (place <= MEDALS) this.__imgRank.skin = `common/img_kfdfs_sjpm_xtb${place}.png`;
    const asks = param2 as ReturnType<NonNullable<Ranking['asks']>>;
    this.__name.text = record?.name ?? (asks ? RankStringTable.FREE : '');
    this.__name.y = asks?.words ? NAME_Y.above : NAME_Y.alone;
    this.__asks.text = asks?.words ?? '';
    this.__asks.color = asks?.isMet ? '#6bff1b' : '#ff3d3d';
    this.__imgSelect.visible = Boolean(record && isSelected);
    const prizes = Array.isArray(param1) ? (param1 as readonly Reward[]) : undefined;
    showInRow(this.__prizes, prizes ?? [], PRIZES.width, PRIZES.scale);
    const realm = prizes ? '' : realmPicture(record?.u64Info1 ?? 0);
    Object.assign(this.__moxiulevel, { skin: realm, visible: realm !== '' });
    this.__score.text = record
      ? scoreText(record.type, record.dwData1, typeof param0 === 'number' ? undefined : (param0 as Ranking['desc']))
      : asks
        ? '0'
        : RankStringTable.RANK_NO_PLAYER_STRING;
  }
}

import { assign } from '#engine/assign';
import { MEDALS } from '#game/arena/bandPrize';
import type { Reward } from '#game/items/rewards';
import type { Ranking } from '#game/rank/RankList';
import type { RankRecord } from '#game/net/FeatureRecords';
import { RankStringTable, scoreText } from '#game/rank/RankStringTable';
import { showInRow } from '#game/ui/cell/showRewards';
import { realmPicture } from '#game/ui/realmPicture';
import { RankListRenderUI } from '#layouts/common/RankListRenderUI';
import { RankPlaceRenderUI } from '#layouts/common/RankPlaceRenderUI';

/** How a place is laid out: names stand higher where it asks for something. */
interface Room { alone: number; above: number; prizes: number; scale: number }
const LOW: Room = { alone: 12, above: 3, prizes: 172, scale: 0.6 };
const HIGH: Room = { alone: 36, above: 22, prizes: 240, scale: 0.9 };

const CALM = 0.5;

/** A place of a ranking. Its record: `id` the place, `data` who stands there, `param0` what a score is where the ranking has no row, `param1` what the place brings, `param2` what it asks for. */
export class RankListRender extends RankListRenderUI {
  override draw(): void {
    super.draw();
    fill(this, LOW);
  }
}

/** The same where five fill a page. */
export class RankPlaceRender extends RankPlaceRenderUI {
  override draw(): void {
    super.draw();
    fill(this, HIGH);
  }
}

function fill(cell: RankListRenderUI | RankPlaceRenderUI, { alone, above, prizes: width, scale }: Room): void {
  const { id: place = 0, data, isSelected, param0, param1, param2 } = cell.dataSource;
  const record = data as RankRecord | undefined;
  cell.__rank.text = `${place}${RankStringTable.noRank}`;
  cell.__rank.visible = place > MEDALS;
  cell.__imgRank.visible = place <= MEDALS;
  if (place <= MEDALS) cell.__imgRank.skin = `common/img_kfdfs_sjpm_xtb${place}.png`;
  const asks = param2 as ReturnType<NonNullable<Ranking['asks']>>;
  cell.__name.text = record?.name ?? (asks ? RankStringTable.FREE : '');
  cell.__name.y = asks?.words ? above : alone;
  cell.__asks.text = asks?.words ?? '';
  cell.__asks.color = asks?.isMet ? '#6bff1b' : '#ff3d3d';
  cell.__imgSelect.visible = Boolean(record && isSelected);
  const prizes = Array.isArray(param1) ? (param1 as readonly Reward[]) : undefined;
  showInRow(cell.__prizes, prizes ?? [], width, scale);
  const realm = prizes ? '' : realmPicture(record?.u64Info1 ?? 0);
  assign(cell.__moxiulevel, { skin: realm, visible: realm !== '' });
  cell.__score.text = record
    ? scoreText(record.type, record.dwData1, typeof param0 === 'number' ? undefined : (param0 as Ranking['desc']))
    : asks
      ? ''
      : RankStringTable.RANK_NO_PLAYER_STRING;
  // Nobody stands there: what it brings is what counts.
  cell.__name.alpha = record || !asks ? 1 : CALM;
  cell.__asks.alpha = asks?.isMet ? 1 : CALM;
}

import type { RankRecord } from '#game/net/FeatureRecords';
import { RankStringTable, scoreText } from '#game/rank/RankStringTable';
import { realmPicture } from '#game/ui/realmPicture';
import { RankListRenderUI } from '#layouts/common/RankListRenderUI';

const MEDALS = 3;

/** A place of a ranking. Its record: `id` the place, `data` who stands there, `param0` what a score is where the ranking has no row. */
export class RankListRender extends RankListRenderUI {
  override draw(): void {
    super.draw();
    const { id: place = 0, data, isSelected, param0 } = this.dataSource;
    const record = data as RankRecord | undefined;
    this.__rank.text = `${place}${RankStringTable.STRINGS[1]}`;
    this.__rank.visible = place > MEDALS;
    this.__imgRank.visible = place <= MEDALS;
    if (place <= MEDALS) this.__imgRank.skin = `common/img_kfdfs_sjpm_xtb${place}.png`;
    this.__name.text = record?.name ?? '';
    this.__imgSelect.visible = Boolean(record && isSelected);
    this.__moxiulevel.skin = realmPicture(record?.u64Info1 ?? 0);
    this.__score.text = record ? scoreText(record.type, record.dwData1, typeof param0 === 'string' ? param0 : undefined) : RankStringTable.RANK_NO_PLAYER_STRING;
  }
}

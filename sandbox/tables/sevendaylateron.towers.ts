import { FestivalContent } from '#game/activity/festivals';
import { numbers } from '#game/data/numbers';
import { ladderActivity, ladderContent } from '#modules/fabaoduplicate/ladders';
import { activity } from './sevendaylateron';

const desc = 'Rối đứng chờ trên từng bậc. Đủ sức thì gỡ dây từng con, đến con cuối cùng.';

/** The ladders: the first one each week anew, the others for a few days of the server's life, or when they are begun. And the bosses of a day's recharge. */
export const rows = {
  ...activity('FABAO_DUPLICATE', ladderActivity(9), { name: 'Vượt Ải Khéo Léo', desc, contenttype: ladderContent, infotype: 1, opentype: 1 }, []),
  ...activity('KERUN_DUPLICATE', ladderActivity(10), { name: 'Vượt Ải Khéo Léo II', desc, contenttype: ladderContent, infotype: 1, opentype: 2, openvalue: '8-14' }, []),
  ...activity('ZODIAC_DUPLICATE', ladderActivity(13), { name: 'Vượt Ải Khéo Léo III', desc, contenttype: ladderContent, infotype: 1, opentype: 2, openvalue: '15-21' }, []),
  ...activity('RECHARGE', numbers.towers.activity + 30, { name: 'BOSS Kho Tiền', desc: 'Nạp ngày đủ mốc nào, kẻ giữ kho mốc ấy ra mặt. Mỗi ngày mỗi kẻ một lần.', contenttype: FestivalContent.bosses, infotype: 1, opentype: 1 }, []),
};

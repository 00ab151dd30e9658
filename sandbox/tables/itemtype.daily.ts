import { JuBaoDingConst } from '#modules/jubaoding/cauldrons';
import { JuBaoDingStringTable as T } from '#modules/jubaoding/JuBaoDingStringTable';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** Tickets of the treasure cauldrons. */
export const rows: Rows<ItemRow> = Object.fromEntries(JuBaoDingConst.ticket.map((id, i) => [id, plain(id, `Vé ${T.tab_name[i]}`, 4, '105', 'Mở đỉnh ngay, không cần chờ lửa nguội.')]));

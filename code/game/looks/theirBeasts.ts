import { Logics } from '#game/Logics';
import type { XByteArray } from '#game/net/XByteArray';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { type Beast, levelOf, rareBeasts, starRow, topStar } from './rareBeasts';
import { othersBeasts } from '#game/net/KerunRecords';
import { TEXTS } from './KerunStringTable';

/** Keeps what is told of another player's beasts; of a beast that no table has nothing. Whoever hears the answer may read it. */
export function keepTheirBeasts(body: XByteArray): void {
  const start = body.pos;
  const { playerId, pellets, power, look, beasts } = othersBeasts.read(body);
  body.pos = start;
  const known = beasts.filter(({ id }) => rareBeasts.row(id));
  Logics.profileLogic.onOtherPlayerInfoKerun(playerId, {
    unRealType: look, usPelletNum: pellets, kerunPower: power,
    info: Object.fromEntries(
      known.map(({ id, star, skilllev }) => [id, { star, skilllev, degree: Math.min(Math.floor(star / 10) + 1, rareBeasts.row(id)!.maxlev ?? 0) }]),
    ),
  });
}

/** How far somebody's beast has come, and how hard it strikes. */
export function aboutBeast(id: number, own: Beast | undefined, isOwn = true): string {
  const row = rareBeasts.row(id);
  const [now, next] = [starRow(id, own?.star ?? 0)?.animalatk ?? 0, isOwn && own && row && own.star < topStar(row) && starRow(id, own.star + 1)?.animalatk];
  const level = own ? StringUtils.format(TEXTS.level, levelOf(own.star)) : 'Chưa kích hoạt';
  return `${level} · ${StringUtils.format(TEXTS.top, row?.maxlev ?? 0)}<br/>${StringUtils.format(TEXTS.growth, digits(now))}${next ? StringUtils.format(TEXTS.nextGrowth, digits(next - now)) : ''}`;
}

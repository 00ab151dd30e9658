import { beforeEach, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { secondsLeft } from './statusLine';
import { SpecialElixirBuffTips } from './SpecialElixirBuffTips';
import { YbRedPacketBuffTips } from './YbRedPacketBuffTips';

beforeEach(() => testScreens());

const read = (tip: SpecialElixirBuffTips | YbRedPacketBuffTips): string => {
  (tip as unknown as { fill(): void }).fill();
  return tip.__labDesc.innerHTML.replaceAll('<br/>', ' · ').replace(/<[^>]*>/g, '');
};

test('each elixir of today tells what it does; the fourth strengthens what the third does', () => {
  const { SPECIALELIXIR1, SPECIALELIXIR2, SPECIALELIXIR3, SPECIALELIXIR4 } = SPECIALITEM;
  const amounts = { [SPECIALELIXIR1]: { amount: 1 }, [SPECIALELIXIR2]: { amount: 2 }, [SPECIALELIXIR3]: { amount: 3 }, [SPECIALELIXIR4]: { amount: 4 } };
  Object.assign(Logics.itemLogic, { specialElixirInfo: amounts });
  expect(read(new SpecialElixirBuffTips())).toBe('Công +1% · HP +4% · Sát thương Pháp Bảo +35% · Bạo kích Pháp Bảo +20%');
});

test('the time that a status still has runs down from the first look on', () => {
  const line = { id: 1, value: 1, nick: '', needLoop: true, time: 60 };
  const now = vi.spyOn(Common.timMgr, 'serverTime', 'get');
  const left = [0, 25_000, 61_000].map((ms) => (now.mockReturnValue(1e12 + ms), secondsLeft(line)));
  now.mockRestore();
  expect(left).toEqual([60, 35, 0]);
});

test('the more red packets somebody has opened today, the more experience they bring', () => {
  vi.spyOn(Logics.commonLogic, 'redPacketBuffIsActive').mockReturnValue(true);
  const told = [1, 2, 3].map((count) => {
    Logics.commonLogic.ybRedPacketUseCount = count;
    return read(new YbRedPacketBuffTips());
  });
  expect(told).toEqual([5, 8, 10].map((percent) => `Lì xì KNB: EXP +${percent}%`));
});

/*
 * Declares the temple's function and its three pages under DAHUANGWORLD. The first page is tied to
 * the function by `fun`, the other two ask isOpen.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import type { FeatureOpens } from '#game/module/FeatureOpens';

/**
 * Being a function, it reads the state at the time of the call and not once at load.
 */
const isOpen = (): boolean => Logics.distributeLogic.isFunctionOpen(F.SHENGSHOUDIAN);

export const opens: FeatureOpens = {
  functions: [F.SHENGSHOUDIAN],
  pages: {
    [F.DAHUANGWORLD]: [{
      name: 'Thánh Thú Điện', place: 6, pages: [
        { fun: F.SHENGSHOUDIAN, name: 'Thánh Thú', page: 'shengshoudian.ShengsDianView' },
        { name: 'Bảng Thưởng', page: 'shengshoudian.ShengsDianRankView', when: isOpen },
        { name: 'Đặc Quyền', page: 'shengshoudian.TeQuanView', when: isOpen },
      ],
    }],
  },
};

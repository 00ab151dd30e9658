import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { type Field, int64, record, restText, uint8 } from '#game/net/record';
import { XianmengMemberListInfo } from '#game/net/XianmengMemberListInfo';
import { GangAct, gangEvents, gangInfo, joinSettings, memberLeft, newNotice, renamed } from './XianmengRecords';
import type { XianMengModule } from './XianMengModule';

const textRequest = record({ act: uint8, text: restText });

export class XianmengProxy extends FeatureHandler {
  protected readonly answers: Answers;

  constructor(module: XianMengModule, features: Answers) {
    super();
    this.answers = {
      [Commands.MSG_GANGINFO]: gives(gangInfo, (guild) => module.onXianmengInfo(guild)),
      [Commands.MSG_GANGMEMBERLIST]: (body) => module.onMemberList(XianmengMemberListInfo.fromBytes(body)),
      [Commands.MSG_GANGEVENT]: gives(gangEvents, (page) => module.onResultInfo(page)),
      [Commands.MSG_GANG]: byAct({
        [GangAct.own]: gives(int64, (id) => module._onMyXianmengId(id)),
        [GangAct.rename]: gives(renamed, ({ roleId, result }) => module.changeNameSuccess(roleId, result)),
        [GangAct.settings]: gives(joinSettings, ({ join, needFightPower }) => module.setXianmengSuccess(join, needFightPower)),
        [GangAct.notice]: gives(newNotice, ({ authorId, isEdited, notice }) => module.xianmengNoticeChangeSuccess(authorId, isEdited, notice)),
        [GangAct.exit]: gives(memberLeft, ({ members, memberId }) => module.onExitXianmeng(members, memberId)),
        ...features,
      }),
    };
  }
}

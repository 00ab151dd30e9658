import { sample } from '#game/ui/screenSamples';
import { EmailInfo } from './EmailInfo';
import { emailRecord } from './EmailRecords';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  EmailTipDialog: sample(() => ({ ticked: 2, all: 5 })),
  EmailRender: sample(() => new EmailInfo(emailRecord.make({ id: 1, type: 9001, title: 'Quà chào mừng', isHaveAttach: 1, itemID: 960000010, itemCount: 5 }))),
};

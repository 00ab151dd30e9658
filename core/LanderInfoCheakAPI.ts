import { WebParam } from '#core/WebParam';
import { postForm } from '#engine/Http';

type Success = (text: string) => void;
type Failure = (error: unknown) => void;

/** The publisher's checks of names and guild texts. Without an address an operation does nothing at all. */
export const LanderInfoCheakAPI = {
  checkName(name: string, done?: Success, failed?: Failure, roleid = 0): void {
    send(WebParam.Inst().checkName, nameValues(name, roleid), done, failed);
  },

  postName(name: string, roleid = 0): void {
    send(WebParam.Inst().postName, nameValues(name, roleid));
  },

  /** Type 1 a guild's name, 2 its notice. */
  checkUnion(content: string, type = 0, guildid = 0, done?: Success, failed?: Failure): void {
    send(WebParam.Inst().checkUnion, unionValues(content, type, guildid), done, failed);
  },

  postUnion(content: string, type = 0, guildid = 0): void {
    send(WebParam.Inst().postUnion, unionValues(content, type, guildid));
  },

  /** A refusal reads as the number 0; anything else accepts. */
  accepts(text: string): boolean {
    return Number(text) !== 0;
  },
};

function nameValues(rolename: string, roleid: number) {
  const { platform, server, accountId } = WebParam.Inst();
  return { platform, server, username: accountId, rolename, roleid };
}

function unionValues(content: string, type: number, guildid: number) {
  const { platform, server } = WebParam.Inst();
  return { platform, server, type, content, guildid };
}

function send(url: string, values: Record<string, string | number>, done?: Success, failed?: Failure): void {
  if (!url) return;
  postForm(url, values).then(done, (error) => {
    console.warn('the service that checks names gave no answer', error);
    failed?.(error);
  });
}

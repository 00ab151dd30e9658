/** The launch parameters: one record for the whole run, filled from the page or native shell and the HTTP login. */
export class WebParam {
  private static instance: WebParam | undefined;
  static Inst(): WebParam {
    return (WebParam.instance ??= new WebParam());
  }

  /** Publishing platform, and its sub-channel as a text that holds a number. */
  platform = 0;
  pf = '';
  server = 0;
  /** Account name at the platform. */
  accountId = '';
  /** 1 for an adult's account. */
  adult = 1;
  /** Time stamp that belongs to `sign`, the platform's login signature. */
  time = 0;
  sign = '';
  /** Days the server has been open. */
  opendate = 0;
  mergeserver = 0;
  version = '';

  /** Base addresses: of everything, of data (json, edat), of meshes and animations (lm, lani). */
  baseUrl = '';
  baseUrl2 = '';
  baseUrl3 = '';
  /** Where paths under "res/" and "meishu/" lie when their switch is on. */
  localResUrl = '';
  useLocalRes = false;
  useMeishuRes = false;
  /** Picture behind the second loading stage. */
  loaderBgImage = '';

  // Services.
  loginUrl = '';
  /** Empty: roles are created over the game connection. */
  creaturl = '';
  checkName = '';
  postName = '';
  checkUnion = '';
  postUnion = '';
  filter = '';
  authsubmit = '';
  /** The channel's own page where players prove who they are; the server's number follows it. */
  realnameUrl = '';
  cdkey = '';
  bindphone = '';
  phoneurl = '';
  weiduanurl = '';
  website_url = '';
  isWeiduan = false;
  weiduanType = 0;
  /** Further pages of the publisher, by what they are for: `PublisherFact`. */
  publisher: Readonly<Record<string, string>> = {};

  // From the HTTP login. The port stays as the answer's text.
  host = '';
  port = '';
  wss = false;
  verifyId = 0;
  remote = 0;
  /** 1 when the account has a role on the server, -20 when it has none. */
  roleCode = 0;
  /** Kind of role-creation page, for statistics. */
  roleselectType = 0;

  /** Numbers that scramble the game connection, for servers that don't use the usual ones. */
  protocolKeys = '';

  // A host of another server that the player is on.
  isRemoted = false;
  isRemoting = false;
  remotehost = '';
  remoteport = '';

  /** Takes the page's record over; each value is read as the kind that its field has. Unknown names are left out. */
  init(record: Readonly<Record<string, unknown>>): void {
    const fields = this as unknown as Record<string, unknown>;
    for (const [name, value] of Object.entries(record)) {
      if (value === undefined || value === null || !Object.hasOwn(this, name)) continue;
      switch (typeof fields[name]) {
        case 'number': fields[name] = Number(value) || 0; break;
        case 'boolean': fields[name] = value === true || value === 1 || value === '1' || value === 'true'; break;
        case 'object': fields[name] = typeof value === 'object' ? value : {}; break;
        default: fields[name] = String(value);
      }
    }
  }

  /** 1000 x platform + sub-channel: the number by which channels are told apart. */
  get channelKey(): number {
    return 1000 * this.platform + Math.max(0, Number(this.pf) || 0);
  }

  /** Platforms whose own VIP mark gives way to the super-player level. None so far. */
  needHidePlatformVipTag(): boolean {
    return false;
  }
}

/*
 * Lists the members of the player's guild and opens a menu of actions for the one who is pressed.
 * Opening the panel asks for the members and meanwhile shows those already known; a refresh event
 * rebuilds the list. For leader and deputies the menu may also offer another post or expulsion,
 * and choosing a post opens a second menu where the first one stood. A smaller post number ranks
 * higher throughout.
 */
import { assign } from '#engine/assign';
import type { PointerEvent } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { PlayerFunView } from '#game/chat/ui/PlayerFunView';
import { Game } from '#game/Game';
import { confirm } from '#game/module/screens';
import type { XianmengMemberInfo } from '#game/net/XianmengMemberListInfo';
import type { MenuAction } from '#game/ui/ActionMenuBase';
import { ChoiceMenu } from '#game/ui/ChoiceMenu';
import { SeenRows } from '#game/ui/SeenRows';
import { StringUtils } from '#game/utils/StringUtils';
import { XianmengMemberPanelUI } from '#layouts/xianmengui/XianmengMemberPanelUI';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule as guild } from '../XianMengModule';
import { Post } from '../XianmengRecords';
import { XianmengStringTable as T } from '../XianmengStringTable';
import { XianmengMemberRender } from './XianmengMemberRender';

const { format } = StringUtils;

/** Who is in the guild: those who play first, then by post and power. */
export class XianmengMemberPanel extends XianmengMemberPanelUI {
  private readonly members = this.__list.of(XianmengMemberRender, 'selectable');
  private readonly seen = new SeenRows();

  protected override onEnable(): void {
    super.onEnable();
    this.listen(XianmengEName.refresh, this.update);
    this.onClick(this.__list, this.openMenu);
    guild.queryMember();
    this.seen.turn();
    this.update();
  }

  private update(): void {
    // Online members come first, then the smaller post number, then the greater power. The id
    // settles ties, so equal members do not swap places.
    const inList = Object.values(guild.myXianmengMembers).sort((a, b) => b.online - a.online || a.post - b.post || b.fightPower - a.fightPower || a.id - b.id);
    const members = this.seen.inOrder(inList, ({ id }) => id);
    // The selection is kept by id, since the index may mean somebody else after the array is
    // replaced. If nobody was chosen, or he has left, `findIndex` gives -1.
    const chosen = this.members.array[this.members.selectedIndex]?.id;
    this.members.array = members;
    // Whoever comes or goes moves the others.
    this.members.selectedIndex = members.findIndex(({ id }) => id === chosen);
    this.__txtCount.text = format(T.MEMBERS, members.filter(({ online }) => online).length);
    this.__txtOnline.visible = guild.myPost === Post.leader;
    // This text lies outside the rows, so the list's own x is added to the column's x within a
    // row.
    this.__txtCon.x = XianmengMemberRender.conX + this.__list.x;
  }

  private openMenu(press: PointerEvent): void {
    const cell = press.target as XianmengMemberRender;
    // The cast checks nothing at run time; `instanceof` does. The player's own row opens no menu.
    if (!(cell instanceof XianmengMemberRender) || cell.dataSource.id === Game.player.id) return;
    const menu = new MemberMenu();
    menu.dataSource.data = partnerOf(cell.dataSource);
    menu.openAt(this, press);
  }
}

/** What can be done about a member; who stands above him also decides of his post. */
class MemberMenu extends PlayerFunView {
  protected override actions(): MenuAction[] {
    const { id, name } = this.dataSource.data as { id: number; name: string };
    const { myPost, myXianmengMembers } = guild;
    // Somebody who has left meanwhile counts as 0, which the next line treats like a member of
    // higher rank.
    const post = myXianmengMembers[id]?.post ?? 0;
    // Two deputies cannot expel each other from here: an equal number already leaves just the
    // ordinary actions.
    if (myPost > Post.deputy || post <= myPost) return super.actions();
    const { changePost: change, dismiss: expel } = T;
    return [
      ...super.actions(),
      { name: change, run: () => choosePost(this, id, name) },
      { name: expel, run: () => confirm(format(T.EXPEL, name), () => guild.kickOutXianmeng(id)) },
    ];
  }
}

/** The posts that the member may get, in the place of the menu. */
function choosePost({ parent, x, y }: Sprite, id: number, name: string): void {
  const make = (post: number): void => guild.onChangeXianmengPost(id, post);
  // The member's present post is left out. The leader may give any other, his own included; a
  // deputy just those with a greater number than his.
  const posts = Object.values(Post).filter((post) => post !== guild.myXianmengMembers[id]?.post && (post > guild.myPost || guild.myPost === Post.leader));
  const menu = assign(new ChoiceMenu(), {
    offered: posts.map((post) => ({
      name: plain(T.XIANMENG_POST[post - 1]),
      // Handing over the leadership is asked about once more, as the player loses his own post by
      // it.
      run: () => (post === Post.leader ? confirm(format(T.LEAD, name), () => make(post)) : make(post)),
    })),
  });
  // The first menu's x and y count within its parent, while `openAt` is given a point on the
  // stage.
  const { x: stageX, y: stageY } = parent!.localToGlobal({ x, y });
  menu.openAt(parent!, { stageX, stageY });
}

/**
 * Post names carry markup for the rows; a menu entry needs the bare text, so `<b>A</b>` becomes
 * `A`.
 */
const plain = (markup: string): string => markup.replace(/<[^>]*>/g, '');

/**
 * The guild's name is taken from the player's own guild, as both are in the same one, and stays
 * blank until that is known.
 */
const partnerOf = ({ id, name, profession, level, realm, fightPower, headunreal, headframeunreal, headbubbleunreal }: XianmengMemberInfo) => (
  { id, name, profession, bangName: guild.myMemberInfo?.name ?? '', level, moXiuTitleLev: realm, fightPower, headunreal, headframeunreal, headbubbleunreal }
);

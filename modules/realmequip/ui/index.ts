/*
 * Draws the gear of each realm with the skill it lights, the page that raises single pieces, and
 * the notice for a spirit beast that was put on. The first two come from the page makers gearPage
 * and raisePage, which are given the module and what is special here; the gear view itself adds
 * the skill, its counter and a short preview of the effect. The gear shown need not be the
 * player's own, so the skill is read from that gear, while preview and awakening ask the player's
 * own logic.
 */
import { leaveIn } from '#game/dungeon/leaveIn';
import type { Item } from '#game/items/Item';
import { ownGear } from '#game/items/gearOf';
import { itemTypes, upLevels } from '#game/items/itemTables';
import { spiritBeasts } from '#game/items/itemSums';
import { equipLines } from '#game/items/equipLines';
import { raiseRefusal, realmPieces, realmSkill } from '#game/items/lines/isRealmEquip';
import { Logics } from '#game/Logics';
import { showSkill } from '#game/looks/ui/showSkill';
import { heldColor } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { MessageUtils } from '#game/utils/MessageUtils';
import { percent, progressText } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { LingShouTipsDialogUI } from '#layouts/realmeequipui/LingShouTipsDialogUI';
import { RealmEquipUpViewUI } from '#layouts/realmeequipui/RealmEquipUpViewUI';
import { RealmEquipViewUI } from '#layouts/realmeequipui/RealmEquipViewUI';
import { module } from '../RealmEquipModule';
import { RealmEquipStringTable as T } from '../RealmEquipStringTable';

const PREVIEW_MS = 3000;
const { format } = StringUtils;

/** What the piece adds to its own values, and what the next one will. */
const shareOf = (position: number): string => {
  // An empty place looks up id 0 and counts as a share of 0. A piece that has no next one shows
  // its present share without the arrow, and with neither a share nor a next piece the text stays
  // empty.
  const piece = ownGear.worn(position);
  const next = itemTypes.row(upLevels.row(piece?.id ?? 0)?.targetequip ?? 0);
  if (!next && !piece?.param1) return '';
  return `Thuộc tính cơ bản +${percent(piece?.param1 ?? 0)}${next ? ` → +${percent(next.param1 ?? 0)}` : ''}`;
};

/** Begins with the last piece that can be raised. */
export class RealmEquipUpView extends raisePage(RealmEquipUpViewUI, module, 'up', { about: shareOf, order: (position) => -position }) {}

/** The gear of a realm, its beasts, and the skill that so many good pieces light. */
export class RealmEquipView extends gearPage(RealmEquipViewUI, module, {
  ways: {
    __upBtn: { page: RealmEquipUpView, step: 'up', refusal: ([first]) => raiseRefusal(ownGear, first) },
  },
  // A place that has opened but was not pressed yet is drawn shut, and the press takes its lock
  // away; other places are left to the page's usual rule.
  opening: (position) => (module.newPlaces.has(position) ? { isShut: true, waits: true, press: () => module.newPlaces.press(position) } : undefined),
  actions(position) {
    const { reamlEquipActivationLogic: awakening } = Logics;
    const piece = ownGear.piece(position);
    // Awakening is offered only where a piece is worn and a further row exists for the place, so
    // the button goes away at the last stage.
    return piece && awakening.nextRow(position) ? [{ name: 'Thức Tỉnh', dot: awakening.checkIsUp(piece), run: () => awakening.isOpenDialog(piece) }] : [];
  },
  stages: [{ scene: 'cliff' }, { scene: 'swordPeak' }, { scene: 'temple' }, { scene: 'trialTower' }, { scene: 'summit' }],
  tabs: { begins: 'last' }, isQuietWhereWorn: true,
  own: ['__btnPlay'],
}) {
  /** Ends the preview that is running. */
  private endPreview: (() => void) | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnPlay, this.preview);
  }

  protected override turned(): void {
    // A preview belongs to the page it was started on: its timer must not run on after turning,
    // and the handle has to be cleared, or preview() would refuse to start again.
    this.endPreview?.();
    this.endPreview = undefined;
    this.keepDrawn(this.showSkills);
  }

  protected override showSkills(): void {
    const { gear, page } = this;
    const row = realmSkill(page);
    const lit = gear.realmMagic ?? 0;
    // Pages count from 0 and realmMagic tells how many are lit from the first on: page 1 is lit
    // when the count is 2 or more.
    const isLit = lit > page;
    const { have, of } = realmPieces(page, gear);
    // From the second page on, the need begins with the skill of the page before. Page 1 asks for
    // a count of 1, so lit is coloured against the page number itself.
    const before = page > 0 ? format(T.skillToActivate, realmSkill(page - 1)?.name ?? '', heldColor(lit, page)) : '';
    const name = `${T.realmEquipType[row?.needitemtype ?? 0] ?? ''}${equipLines.isRealmEquip.pages.names[page]}`;
    showSkill(this.__skill1, row?.id ?? 0, isLit, {
      skillLev: page + 1,
      // What he lacks is nobody else's business.
      showNeedDesc: !isLit && gear === ownGear,
      needDesc: before + format(T.gearToActivate, name, heldColor(have, of), have, of),
    });
    this.__txtSkill.text = progressText(have, of);
    this.__txtSkill.color = heldColor(have, of);
    // A lit skill plays its effect already, so there is nothing to preview.
    this.__btnPlay.visible = !isLit;
    this.__txtBeasts.visible = page > 0;
    this.playRound(isLit ? T.effectUi[page] : '');
  }

  /** What would play round him, for a moment. */
  private preview(): void {
    // A second press while one is running does nothing, so two timers never run side by side.
    if (Logics.commonLogic.realmEquipMagic > this.page || this.endPreview) return;
    this.playRound(T.effectUi[this.page]);
    // Keeps the function that stops the timer. When the time is up, the handle goes first, and
    // showSkills then sets the effect by what is really lit.
    this.endPreview = this.after(PREVIEW_MS, () => {
      this.endPreview = undefined;
      this.showSkills();
    });
  }
}

const SECONDS = 10;

/** A spirit beast has taken its place. */
export class LingShouTipsDialog extends LingShouTipsDialogUI<Item> {
  override _closeOther = false;
  override _isInTurn = true;

  protected override onEnable(): void {
    super.onEnable();
    const { data: beast } = this;
    this.__icon.showItem(beast, { param1: -1 });
    this.__desc.innerHTML = format(T.beastActivated, beast.name);
    // A beast that has no row in the table gets an empty description instead of failing.
    this.__desc1.innerHTML = MessageUtils.formatString(spiritBeasts.row(beast.itemTypeId)?.activitydesc ?? '');
    leaveIn(this, SECONDS, { button: this.__btnok, label: this.__labeltime, text: T.time });
  }
}

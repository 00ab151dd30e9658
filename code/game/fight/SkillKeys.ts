import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { SkillUtils } from './SkillUtils';

/** Key slots: seven letters, then the digits. */
const SLOTS = 14;
/** How long a later phase waits on its key before the first comes back. */
const PHASE_MS = 2000;

/**
 * The skills on the player's keys. What he has arranged is kept on the server; over it lie, for a while, the next phase of
 * a chain and the skills of another figure.
 */
export class SkillKeys {
  /** What the keys cast now, by slot; 0 for none. */
  private readonly shown: number[] = Array<number>(SLOTS).fill(0);
  private readonly arranged: number[] = Array<number>(SLOTS).fill(0);
  /** The server has said what the player has arranged. */
  isTold = false;
  private isLent = false;
  private isSaving = false;
  /** By the type of the phase that waits. */
  private readonly phaseTimers = new Map<number, number>();
  /** The next phase of each chain that has begun, by the type of the first. */
  private readonly begun = new Map<number, number>();

  /** `changed`: the keys cast something else. */
  constructor(private readonly changed: () => void) {}

  get skills(): readonly number[] { return this.shown; }

  /** Takes over what the server has kept: ids with "," between them. */
  load(text: string): void {
    this.isTold = true;
    const ids = text.split(',').map(Number);
    for (let slot = 0; slot < SLOTS; slot++) this.arranged[slot] = SkillUtils.getSkillById(ids[slot]) ? ids[slot] : 0;
    if (!this.isLent) this.restore();
  }

  /** Puts a skill on a key, for good. */
  put(skillId: number, slot: number): void {
    if (slot < 0 || slot >= SLOTS || this.arranged[slot] === skillId) return;
    this.arranged[slot] = skillId;
    if (!this.isLent) {
      this.shown[slot] = skillId;
      this.changed();
    }
    if (this.isSaving) return;
    // One text holds all keys, and a login puts several skills on theirs.
    this.isSaving = true;
    frames.once(1, this, this.save);
  }

  /** Two keys change their skills. */
  swap(slot: number, other: number): void {
    const held = this.arranged[slot];
    this.put(this.arranged[other], slot);
    this.put(held, other);
  }

  /** The phase at which a chain is, by the type of the first; any other skill is itself. */
  phaseOf(type: number): number {
    return (!this.isLent && this.begun.get(type)) || type;
  }

  /** The slot of a skill type among those the player has arranged, or -1. */
  slotOf(type: number): number {
    return this.arranged.findIndex((id) => id > 0 && SkillUtils.getSkillType(id) === type);
  }

  /** The slot, or else the first free one: the profession's keys before the others. -1 when all are taken. */
  freeSlot(wanted: number): number {
    return [wanted, 8, 9, 10, 11, 12, 0, 1, 2, 3, 4, 5, 6].find((slot) => !this.arranged[slot]) ?? -1;
  }

  /** Other skills take all keys for a while; nothing of it is kept. */
  lend(skillIds: readonly number[], from: number): void {
    this.isLent = true;
    this.shown.fill(0);
    skillIds.forEach((id, i) => (this.shown[from + i] = id));
    this.changed();
  }

  /** The player's own skills come back. */
  restore(): void {
    this.isLent = false;
    this.arranged.forEach((id, slot) => (this.shown[slot] = id));
    this.changed();
  }

  get hasLent(): boolean {
    return this.isLent;
  }

  /** After a phase of a chain the next one waits on its key; after the last, or when it waits in vain, the first. */
  turnPhase(castId: number, nextId = SkillUtils.getNextSkillId(castId)): void {
    const firstId = SkillUtils.getFirstPhaseSkillId(castId);
    const waitingId = nextId && Logics.skillLogic.skillsLearned[SkillUtils.getSkillType(nextId)] ? nextId : firstId;
    if (!waitingId) return;
    const type = SkillUtils.getSkillType(castId);
    this.turn(type, waitingId);
    Common.timMgr.clearTask(this.phaseTimers.get(type) ?? -1);
    this.phaseTimers.delete(type);
    if (waitingId !== firstId) this.phaseTimers.set(SkillUtils.getSkillType(waitingId), Common.timMgr.setTimeout(this, this.endPhase, PHASE_MS, waitingId));
  }

  private endPhase(phaseId: number): void {
    const type = SkillUtils.getSkillType(phaseId);
    this.phaseTimers.delete(type);
    this.turn(type, SkillUtils.getFirstPhaseSkillId(phaseId) ?? phaseId);
  }

  /** Another phase takes the place of one, on its key if it has one, at the level that it was learned at. */
  private turn(from: number, toId: number): void {
    const type = SkillUtils.getSkillType(toId);
    const firstId = SkillUtils.getFirstPhaseSkillId(toId);
    if (firstId) this.begun.set(SkillUtils.getSkillType(firstId), type);
    const slot = this.shown.findIndex((id) => id > 0 && SkillUtils.getSkillType(id) === from);
    if (slot < 0) return;
    this.shown[slot] = Logics.skillLogic.skillsLearned[type]?.oskill?.id ?? toId;
    this.changed();
  }

  private save(): void {
    this.isSaving = false;
    Logics.sysClientControlLogic.save(ClientControlActionEnum.TYPE_SKILLHOTKEY, this.arranged.join(','));
  }
}

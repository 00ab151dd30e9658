import { plainHead } from '#game/ui/head/showHead';
import { SingleCrossBattleShowDialogUI } from '#layouts/singlecross/SingleCrossBattleShowDialogUI';

const STAYS_MS = 2000;

interface Duellist {
  name: string;
  /** Below the player's name: his grade, or how strong he is. */
  line: string;
  profession: number;
}

/** Who meets whom, for a moment: left and right. */
export class VersusDialog extends SingleCrossBattleShowDialogUI<readonly [Duellist, Duellist]> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const [left, right] = this.data!;
    this.__labplayer1.text = left.name;
    this.__labplayer2.text = right.name;
    this.__labScore1.text = left.line;
    this.__labScore2.text = right.line;
    this.__imgmyprof.skin = plainHead(left.profession);
    this.__imgenmeyprof.skin = plainHead(right.profession);
    this.after(STAYS_MS, () => this.close());
  }
}

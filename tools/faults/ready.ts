import { claim, isReady, type Offer } from '#game/activity/claim';
import { Logics } from '#game/Logics';
import { emailModule } from '#modules/email/EmailModule';
import { activities, collections, goods, offersOf, recipeBooks, steps } from './families';
import { oneOf, type Random } from './plays';

/** What can be pressed, and how whoever looks into a failure finds it. */
type Ready = [what: string, press: () => void];

const offered = (where: string, offers: readonly Offer[]): Ready[] =>
  offers.flatMap((offer, i): Ready[] => (isReady(offer) ? [[`${where} ${i}`, () => claim(offer, 1, () => {})]] : []));

/** What a letter holds at most. */
const LETTER = 5;

/** What the page says can be done now: each press of it has to bring something. */
const kinds: readonly (() => Ready[])[] = [
  // What calls nobody may only show what a draw can bring.
  () => activities().flatMap((record) => offered(`event ${record.id} ${record.name}`, offersOf(record, true))),
  () => goods().flatMap((one) => offered(`goods ${one.itemTypeId}`, [one])),
  () => steps.flatMap((step) => step.waiting().map((place): Ready => [`place ${place} ${step.step.act} ${step.step.level}`, () => step.raise(place)])),
  () => collections().flatMap((collected) => collected.ready().map((id): Ready => [`look ${collected.form.rows.name} ${id}`, () => collected.raise(id)])),
  () =>
    recipeBooks().flatMap((book) => {
      const rows = book.groups.flatMap(({ entries }) => entries.flatMap((entry) => entry.rows));
      return rows.filter((row) => book.times(row) > 0).map((row): Ready => [`recipe ${JSON.stringify(row)}`, () => book.make(row, 1)]);
    }),
  () => {
    const full = emailModule.getEmailInfoPart().filter(({ isHaveAttach, needEMoney }) => isHaveAttach && !needEMoney);
    return Logics.itemLogic.checkPackageCount(LETTER) ? full.map(({ id }): Ready => [`letter ${id}`, () => emailModule.awardEmailPrize(id)]) : [];
  },
];

/** Presses one thing that is ready; tells what. */
export function pressReady(random: Random): string | undefined {
  const [what, press] = oneOf([...oneOf(kinds, random)(), undefined], random) ?? [];
  press?.();
  return what;
}

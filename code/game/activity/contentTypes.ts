import type { Hunt } from '#game/draws/Hunt';
import type { Reward } from '#game/items/rewards';
import type { Figure } from '#game/looks/Showcase';
import type { PageSource } from '#game/module/PageHost';
import type { Refusal } from '#game/shop/costs';
import type { SceneName } from '#game/ui/scenery';
import type { CommonActivityMainData } from './CommonActivityMainData';
import type { CommonActivityRewardData } from './CommonActivityRewardData';
import type { Offer } from './claim';
import type { Priced } from './sales';
import { type AnswerForm, usual } from './words';

type Row<State> = CommonActivityRewardData & { readonly maindata: CommonActivityMainData & State };

/** One of the things that a line of the page holds; without `send` it only stands there. */
export interface Part extends Partial<Offer> {
  items: readonly Reward[];
  /** Belongs to a pass that the player has not bought, or to a day that has passed. */
  isLocked?: boolean;
  /** Of several things the one that the player picked. */
  isChosen?: boolean;
}

/** A publisher's pictures of something: below all of it, behind its best thing, in place of its words, in its corner. Where that publisher has none, the page's own stand there. */
export interface Skins {
  tag?: string;
  ground?: string;
  thing?: string;
  title?: string;
}

/** A line of the page: its words, how far the player is, and what he gets. */
export interface Line {
  words: string;
  parts: readonly Part[];
  value?: number;
  target?: number;
  /** Stands there when it has no target. */
  note?: string;
  /** It can be had, but does not call: false. */
  calls?: boolean;
  /** One button takes all that waits: the gold is that one's. */
  isQuiet?: boolean;
  /** Which of the page's `tabs` it stands behind, from 0. */
  tab?: number;
  skins?: Skins;
}

/** Something to do that stands beside the lines: a pass to buy, an hour to meet. What is ready lights the activity's dot. */
export interface Step extends Offer {
  label: string;
  /** Only leads somewhere: it lights nothing. */
  isQuiet?: boolean;
  /** It leads to recharging, in place of the banner's button. */
  recharges?: boolean;
}

/** What is told apart in the rules of a reward row; the rest stands in the class of the rows. */
export interface RowRules<State extends object = object> {
  /** Whether the row stands on the page now; as its view says where this is not told. */
  shown?(row: Row<State>): boolean | undefined;
  /** Its words, where they tell numbers. */
  words?(row: Row<State>): string;
  /** What stands below its words, in place of how often it was bought. */
  note?(row: Row<State>): string | undefined;
  /** Which of the page's `tabs` it stands behind, from 0. */
  tab?(row: Row<State>): number;
  skins?(row: Row<State>): Skins;
  /** How far the player is towards its `condition`. */
  value?(row: Row<State>): number;
  /** So much of its value and `condition` is one on its bar: 100 where they count hundredths of money. */
  unit?(row: Row<State>): number;
  /** Whether its target is reached, where that is no number. */
  reached?(row: Row<State>): boolean;
  /** Whether it was taken as often as it can be. */
  done?(row: Row<State>): boolean;
  /** Whether nothing of it is left, where a row that is done can still hold a paid reward. */
  over?(row: Row<State>): boolean;
  /** Why it cannot be had though its target is reached. */
  bars?(row: Row<State>): Refusal | undefined;
  /** Whether what can be had lights the dot: all does, where this is not told. */
  calls?(row: Row<State>): boolean;
  /** How often it can be taken; the table's `num` else, and -1 is without limit. */
  limit?(row: Row<State>): number;
  /** Where the text of the items holds several lists: the one for now. */
  pick?(text: string, row: Row<State>): string;
  /** What it brings, where the player's own state changes that. */
  gives?(row: Row<State>): readonly Reward[];
  /** What it costs and how it is asked for, where it is not simply claimed. */
  offer?(row: Row<State>, count: number): Partial<Offer>;
  /** Several things in one row, each taken by itself: `row.part({ … })` makes one. */
  parts?(row: Row<State>): readonly Part[];
}

/** Where a wheel has stopped: the number of the place, how often the prize comes, and what was won where the answer tells it. */
export interface Stop {
  place: number;
  bonus: number;
  items?: readonly string[];
  /** What the spin brings, `bonus` times over. */
  prizes?: readonly Reward[];
}

/** A wheel as its page shows it. */
export interface Wheel {
  /** The place behind it; else a night with fireworks. */
  scene?: SceneName;
  /** A publisher's picture of the wheel itself. */
  skin?: string;
  /** What stands at each place: a prize, or how many times over the prize of the spin comes, 0 where its table does not say. */
  places: readonly (Reward | number)[];
  /** The number of the first one, and where the pointer stands at each; evenly all around where it is not told. */
  first?: number;
  angles?: readonly number[];
  /** What the next spin brings, where the places do not say it. */
  prizes?: readonly Reward[];
  /** The best of all, in the flesh. */
  figure?: { look: Figure; words: string };
  /** So many places are behind the player. */
  taken?: number;
  /** What the player has to know before he spins. */
  note?: string;
  /** How far the player is towards something better. */
  progress?: { value: number; target: number; words: string };
  /** Says who was lucky, in its own words. */
  lucky?(winner: { name: string; data1: number; data2: number }): string;
  /** The type of the list that tells it, where that is not the one of the activity's main row. */
  list?: number;
  /** So many of them are named, the last ones; all, where it is not told. */
  names?: number;
  /** The type of the list that tells what the player himself has won, where that is kept. */
  record?: number;
  /** It always turns in full. */
  isSlow?: boolean;
  /** So often it goes round before it slows down, in place of once. */
  turns?: number;
}

/** Who stands beside packs: what they wake or raise. */
export interface Beside {
  look: Figure;
  name: string;
  /** Skills that come with it. */
  skills?: readonly number[];
  /** Combat power that it brings. */
  power?: number;
}

/** A heading, and lines below it. */
export interface Told {
  name: string;
  lines: readonly string[];
}

interface Window {
  startTime: number;
  endTime: number;
}

/** The activity that an answer is about. */
interface Answering {
  id: number;
  fun: number;
}

/** The banner above the page. */
interface Banner<Of> {
  /** The words of its line, where the table has none. */
  words?: string;
  /** What that line tells, in place of the common value; '' for no line. */
  values?(record: Of): number | readonly number[] | '' | undefined;
  /** The moment that it counts down to, and the words around the time left, where it is not the activity's end. */
  time?(record: Of): readonly [momentMs: number, words: string];
  /** What the lines below ask for, as a bar. */
  level?(record: Of): { words: string; value: number; target: number };
}

/** How packs stand side by side, on `PACKS_PAGE`. */
interface PacksForm<Of> {
  /** Who stands beside those behind a tab. */
  beside?(record: Of, tab: number): Beside | undefined;
  /** What is good to know of one that stands alone: it fills the room beside it. */
  tells?(record: Of): Told;
  /** Behind tabs they begin with the last one, not with the first where something is left. */
  opensLastTab?: boolean;
  /** When all are gone the last are shown, not the first. */
  endsAtLast?: boolean;
  /** The arrows move them by one, and the first that is left stands first. */
  turnsByOne?: boolean;
  /** They open page by page: how many stand on one, and how many pages are open. The last of these is shown first. */
  pages?(record: Of): { size: number; open: number } | undefined;
}

/** What an activity offers and how its page stands: those of the tables, and what a feature offers by itself (`Occasion`). Nothing of it must be said. */
export interface Page<Of = CommonActivityMainData> {
  /** When it runs, where no list of times tells it; nothing while it does not. */
  window?(record: Of): Window | undefined;
  /** Whether it has a tab and a dot today, while it runs. */
  shown?(record: Of): boolean;
  /** Values that follow the rest of the game: an item that is held, the power that was gained. */
  follows?(record: Of): Partial<Of>;
  /** What can be taken beside the lines: a free step, an item that is held. */
  more?(record: Of): number;

  /** Its screen: "feature.Screen". A list of its lines else. */
  panel?: PageSource;
  /** What a shared screen finds in its `data`, in place of the record: a `Shop`, a `Ranking`. */
  data?(record: Of): object;
  banner?: Banner<Of>;

  /** Its lines, where they are not the rows of a table. */
  lines?(record: Of): readonly Line[];
  /** Their order, where it is not that of the rows: `waitingFirst`, `takenLast`, `lastTakenFirst`. */
  order?(lines: readonly Line[]): readonly Line[];
  /** Tabs within the page, each for some of the lines. */
  tabs?: readonly string[] | (() => readonly string[]);
  /** Heads of the columns, where lines hold several things. */
  heads?: readonly string[] | (() => readonly string[]);
  /** What can be done beside the lines, a button each. */
  steps?(record: Of): readonly Step[];
  /** Takes at once all that can be taken. */
  all?(record: Of): void;
  /** Who stands beside the lines, where they are a page of a window with a 3D scene. */
  figure?: Figure;

  packs?: PacksForm<Of>;
  /** A lucky draw: what it costs and brings now. */
  hunt?(record: Of): Hunt;
}

/**
 * What the activities of one content type have of their own: beside what stands on their page, how the server answers, and the
 * rules of their rows. What is not said is as in the common activity; most say `read` and `row`.
 */
export interface Content<State extends object = object> extends Page<CommonActivityMainData & State> {
  /** Activities that are always of this type, whatever their rows say. */
  activities?: readonly number[];
  /** Functions whose activities are of this type where their rows name none that is known. */
  functions?: readonly number[];

  /** Further values of its record, as they are before the first answer, and what its pages call. */
  state?(record: CommonActivityMainData & State): State;
  /** The requests that ask for its state, by their second value, one without it when there is none; or how else it is asked for. */
  ask?: readonly (number | undefined)[] | ((record: CommonActivityMainData & State) => void);
  /** How it answers; some activities of one content answer each in a way of their own. */
  read?: AnswerForm | ((activity: Answering) => AnswerForm);
  /** An answer of fewer fields tells nothing: single fields are a refusal, mostly. */
  least?: number;
  /** Listens for answers that come in a way of their own; called once for each record. */
  hears?(take: (fields: readonly string[], form?: AnswerForm) => void, record: CommonActivityMainData & State): void;
  /** After an answer was stored, before anybody hears of it. */
  told?(record: CommonActivityMainData & State, fields: readonly string[]): void;
  /** Asks again after a row was taken or bought, where the answer to that does not tell the state. */
  gained?(record: CommonActivityMainData & State): void;

  row?: RowRules<State>;
  /** What a row costs in real money, and the product that is paid for; nothing where it is not sold so. The local server sells it alike. */
  money?(row: Priced): { amount: number; gift: number; label?: string } | undefined;
  /** Experience and cultivation among its prizes count what the player's level and rebirth are worth. */
  grows?: boolean;

  /** A wheel: the next spin, with its price, and what stands on it. */
  wheel?: { spin(record: CommonActivityMainData & State): Offer; shows(record: CommonActivityMainData & State): Wheel };
  /** A publisher's pictures of the page: behind all of it, and in place of its name. */
  skins?(record: CommonActivityMainData & State): Pick<Skins, 'ground' | 'title'>;
  /** The screens of single functions. */
  panels?: Readonly<Record<number, PageSource>>;
}

/** The page of packs side by side. */
export const PACKS_PAGE = 'activity.ActivityPacksView';

/** The `limit` of rows that are had once, whatever number they have: the server tells yes or no of each. */
export const ONCE = (): number => 1;

const contents = new Map<number, Content>();
const singles = new Map<number, { type: number; content: Content }>();
const ofActivities = new Map<number, number>();
const ofFunctions = new Map<number, number>();
const common: Content = {};

/**
 * Describes what the activities of a content type have of their own. What is not said is as in all others.
 *
 *     content(60, {
 *       ask: [1, 2],
 *       read: { 1: [num('myvalue'), mask('hasNum'), mask('hasNum2')], 2: [pairs('killnum')] },
 *       row: { reached: (row) => row.killnum >= Number(row.condition) },
 *       panel: 'zhanlingfly.ZhanlingFlyPanel',
 *     });
 */
export function content<State extends object = object>(type: number, description: Content<State>): void {
  if (contents.has(type)) console.warn(`content ${type} of activities is described twice`);
  contents.set(type, description as unknown as Content);
  for (const activity of description.activities ?? []) ofActivities.set(activity, type);
  for (const fun of description.functions ?? []) ofFunctions.set(fun, type);
}

/**
 * Says what a single activity does in its own way. The rest is as in its content type, which is described before.
 *
 *     single(RechargeContent.counted, 148, { read: [count('myvalue'), count('myvalue2'), counts()] });
 */
export function single<State extends object = object>(type: number, activity: number, own: Content<State>): void {
  const all = contentOf(type);
  singles.set(activity, { type, content: { ...all, ...(own as unknown as Content), row: { ...all.row, ...(own.row as RowRules | undefined) } } });
}

/** The content type of an activity whose row tells this one. */
export const typeOf = (activity: number, told: number | undefined, fun: number): number | undefined =>
  ofActivities.get(activity) ?? (isKnownContent(told) ? told : (ofFunctions.get(fun) ?? told));

/** What the tabs of a page are called. */
export const tabsOf = ({ tabs = [] }: Content): readonly string[] => (typeof tabs === 'function' ? tabs() : tabs);

/** Of its columns. */
export const headsOf = ({ heads = [] }: Content): readonly string[] => (typeof heads === 'function' ? heads() : heads);

/** Whether anybody has described a content type. */
export const isKnownContent = (type: number | undefined): boolean => type !== undefined && contents.has(type);

/** What a content type has of its own, and a single activity of it. */
export function contentOf(type: number | undefined, activity = 0): Content {
  const own = singles.get(activity);
  return own && own.type === type ? own.content : (contents.get(type ?? 0) ?? common);
}

/** Which of its answers tell the state of a content type: the first, where it does not list its requests. */
export const answersOf = ({ ask }: Content): readonly number[] => (typeof ask === 'object' ? ask.map((kind = 1) => kind) : [1]);

export function answerForm(type: number | undefined, activity: Answering): AnswerForm {
  const { read = usual } = contentOf(type, activity.id);
  return typeof read === 'function' ? read(activity) : read;
}

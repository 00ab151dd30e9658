/*
 * Carries the messages of the flying swords both ways. Incoming ones are told apart by command and
 * then by act, decoded by their record, and handed to the module or to its soul, villa or flight.
 * The `to...` methods and enterMap only send; they return nothing, and the result shows up later
 * through `answers`.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { record, uint8 } from '#game/net/record';
import type { FlySwordModule } from './FlySwordModule';
import {
  FlightAct,
  flightHeight,
  flightInfo,
  flightReached,
  partRaised,
  SoulAct,
  soulInfo,
  StarAct,
  starList,
  starRaised,
  suitLearned,
  swordRidden,
  VillaAct,
  villaKills,
  villaMonsters,
} from './FlySwordRecords';

const { MSG_FLYSWORD_FLY, MSG_FLYSWORD_SOUL, MSG_FLYSWORD_STAR, MSG_FLYSWORD_VILLA } = Commands;
/**
 * Used where the part has to follow the act as a single byte.
 */
const partRequest = record({ act: uint8, part: uint8 });

export class FlySwordProxy extends FeatureHandler {
  /**
   * The acts for entering a map, entering a fight and claiming a prize have no entry here, so
   * their effects are not learned from an answer of their own.
   */
  protected readonly answers: Answers = {
    [MSG_FLYSWORD_STAR]: byAct({
      [StarAct.query]: gives(starList, (answer) => this.module.onQueryStarInfo(answer)),
      [StarAct.upStar]: gives(starRaised, ({ type, star }) => this.module.onUpStar(type, star)),
      [StarAct.suitSkill]: gives(suitLearned, (suit) => this.module.onActiveSkill(suit)),
      [StarAct.ride]: gives(swordRidden, ({ type }) => this.module.onUnreal(type)),
    }),
    [MSG_FLYSWORD_SOUL]: byAct({
      [SoulAct.query]: gives(soulInfo, (answer) => this.module.soul.onQueryInfo(answer)),
      [SoulAct.upPart]: gives(partRaised, ({ part, level }) => this.module.soul.onEvolution(part, level)),
      [SoulAct.evolve]: gives(uint8, (evolution) => this.module.soul.onBigEvolution(evolution)),
      [SoulAct.skill]: gives(uint8, (level) => this.module.soul.onLearnMagice(level)),
    }),
    [MSG_FLYSWORD_VILLA]: byAct({
      [VillaAct.monsters]: gives(villaMonsters, ({ text }) => this.module.villa.onQueryMonsterInfo(text)),
      [VillaAct.kills]: gives(villaKills, (kills) => this.module.villa.onQueryKillNum(kills)),
    }),
    [MSG_FLYSWORD_FLY]: byAct({
      [FlightAct.query]: gives(flightInfo, (answer) => this.module.flight.onQueryInfo(answer)),
      [FlightAct.climbed]: gives(flightHeight, (height) => this.module.flight.onClimbed(height)),
      [FlightAct.reached]: gives(flightReached, (heights) => this.module.flight.onReached(heights)),
    }),
  };

  /**
   * The module creates this proxy before its soul, villa and flight exist. The handlers therefore
   * look them up when an answer arrives, and nothing here may touch them during construction.
   */
  constructor(private readonly module: FlySwordModule) {
    super();
  }

  /**
   * Asks for the whole state: stars, soul, villa and flight. The villa takes two requests, one for
   * its monsters and one for its kills.
   */
  toQueryInfo(): void {
    this.ask(MSG_FLYSWORD_STAR, StarAct.query);
    this.ask(MSG_FLYSWORD_SOUL, SoulAct.query);
    this.ask(MSG_FLYSWORD_VILLA, VillaAct.monsters);
    this.toQueryKillNum();
    this.ask(MSG_FLYSWORD_FLY, FlightAct.query);
  }
  /**
   * Stars, skills and the sword flown on are asked for by number; the module changes them only
   * when the answer comes.
   */
  toUpStar(sword: number): void { this.ask(MSG_FLYSWORD_STAR, StarAct.upStar, sword); }
  toUpSkill(suit: number): void { this.ask(MSG_FLYSWORD_STAR, StarAct.suitSkill, suit); }
  toUnReal(sword: number): void { this.ask(MSG_FLYSWORD_STAR, StarAct.ride, sword); }

  toEvolution(part: number): void { this.request(MSG_FLYSWORD_SOUL, partRequest, { act: SoulAct.upPart, part }); }
  toBigEvolution(): void { this.ask(MSG_FLYSWORD_SOUL, SoulAct.evolve); }
  toLearnMagic(): void { this.ask(MSG_FLYSWORD_SOUL, SoulAct.skill); }

  toQueryKillNum(): void { this.ask(MSG_FLYSWORD_VILLA, VillaAct.kills); }
  /**
   * Place 0 is sent as the act alone, place 2 as the act followed by 2.
   */
  enterMap(place: number): void { this.ask(MSG_FLYSWORD_VILLA, VillaAct.enter, ...(place ? [place] : [])); }

  /**
   * Both take the id of the event's row, not its height.
   */
  toEnterDup(event: number): void { this.ask(MSG_FLYSWORD_FLY, FlightAct.enter, event); }
  toGetAward(event: number): void { this.ask(MSG_FLYSWORD_FLY, FlightAct.claim, event); }
}

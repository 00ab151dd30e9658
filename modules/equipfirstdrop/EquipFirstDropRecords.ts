/*
 * Lays out the collection's messages and converts between a row's id and the three numbers that
 * travel.
 */
import { int32, list, record, uint8, type ValueOf } from '#game/net/record';

export const Msg_EquipCollect = { Msg_EquipCollect_QueryInfo: 1, Msg_EquipCollect_NotifyCollect: 2, Msg_EquipCollect_AwardPrize: 3 } as const;

/** Answers 1 and 2: how far groups are. */
export const collectMarks = list(uint8, record({ group: int32, earned: int32, claimed: int32 }));
/** Request and answer 3: a row's number in three parts. */
export const collectPrize = record({ type: int32, type1: int32, index: int32 });
type Prize = ValueOf<typeof collectPrize>;
export const idOf = ({ type, type1, index }: Prize): number => 10_000 * type + 100 * type1 + index;
/**
 * The reverse of idOf: 20_113 gives type 2, type1 1 and index 13. It holds only while type1 and
 * index stay between 0 and 99.
 */
export const prizeOf = (id: number): Prize => ({ type: Math.floor(id / 10_000), type1: Math.floor(id / 100) % 100, index: id % 100 });
export const collectRequest = record({ act: uint8, prize: collectPrize });

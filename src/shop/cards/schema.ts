import { calls, int, list, record, type Rec } from "#net/schema_dsl";

export enum CardType {
  MONTH = 1,
  FOREVER = 2,
  FESTIVAL = 3,
}

export const MonthCardInfo = record("MonthCardInfo", {
  type: int,
  /** Days that the card still runs; 0 while it isn't active. */
  expireDay: int,
  /** Today's reward has been claimed. */
  rwrdDrawed: int,
  /** Until when the festival card is sold, in server seconds. */
  stopBuyTime: int,
});
export type MonthCardInfo = Rec<typeof MonthCardInfo>;

export const yuekaCalls = calls("yueka", {
  rpc_server_yueka_info: [18050],
  rpc_server_yueka_draw_reward: [18051, { type: int }],
  rpc_client_yueka_info: [18052, { cards: list(MonthCardInfo) }],
});

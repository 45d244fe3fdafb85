import { calls, int, list, record, str, type Rec } from "#net/schema_dsl";
import { RewardItem } from "#net/schema";

/** How often the entry `idx` of a box was chosen. */
export const ItemChoice = record("ItemChoice", { idx: int, num: int });
export type ItemChoice = Rec<typeof ItemChoice>;

/** One of the further facts of a reward notice; `val` is JSON text. */
export const NoticeExtra = record("NoticeExtra", { key: str, val: str });
export type NoticeExtra = Rec<typeof NoticeExtra>;

export const itemCalls = calls("item", {
  rpc_server_item_use: [3001, { id: int }, { count: int }, { extra: str }],
  rpc_server_item_choose: [3002, { id: int }, { choices: list(ItemChoice) }, { extra: str }],
  rpc_server_item_compose: [3003, { id: int }, { count: int }, { extra: str }],

  rpc_client_item_list: [3011, { items: list(RewardItem) }],
  rpc_client_item_update: [3012, { items: list(RewardItem) }],
  rpc_client_item_tips: [3013, { source: str }, { items: list(RewardItem) }, { extra: list(NoticeExtra) }],
  rpc_client_item_use: [3014, { result: int }, { id: int }, { count: int }, { extra: str }],
  rpc_client_item_choose: [3015, { result: int }, { id: int }, { choices: list(ItemChoice) }, { extra: str }],
  rpc_client_item_compose: [3016, { result: int }, { id: int }, { count: int }, { extra: str }],
});

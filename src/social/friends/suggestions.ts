/*
 * Shows the suggested players and lets others be asked for once a countdown is over. The caller
 * passes in its own nodes and a callback for its refresh button, so the code isn't tied to one
 * window. Asking doesn't redraw anything: `showSuggestions` must be called again when the new list
 * has arrived.
 */
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ServerClock } from "#core/time/server_clock";
import { TimeType } from "#core/time/time_texts";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { awaitAnswer } from "#net/await_answer";
import { FriendPto } from "./friend_pto";
import { FriendRecommendItem } from "./friend_recommend_item";

/** Lists the suggested players, and tells `allowRefresh` now and at the countdown's end whether others can be asked for. */
export function showSuggestions(list: List, nothing: Node, cdTimeLabel: Label, allowRefresh: (allowed: boolean) => void): void {
  // Count and cells use this one array, so they agree even if FriendPto gets another list
  // meanwhile.
  const players = FriendPto.friendRecInfos;
  list.onRender = (cell, index) => cell.getComponent(FriendRecommendItem)!.updateDate(players[index]!);
  list.count = players.length;
  nothing.active = !players.length;
  EventManager.Instance.emit(EventConfig.LIST_CHILDREN_CREATE_COMPLETE, list.node);
  // At `cdTime` itself the wait is over, just as in `refreshSuggestions`.
  const waits = ServerClock.serverTime < FriendPto.cdTime;
  allowRefresh(!waits);
  countDown(cdTimeLabel, waits ? FriendPto.cdTime : 0, {
    text: (left) => `可刷新剩余时间：${Tools.getTimeDesc(left, TimeType.TIME_3)}`,
    onEnd: () => allowRefresh(true),
  });
}

export function refreshSuggestions(button: Button): void {
  if (ServerClock.serverTime < FriendPto.cdTime) return;
  // A refresh has no answer of its own; it is answered by the same call as the first request for
  // suggestions.
  awaitAnswer(button, "rpc_client_friend_recommend");
  FriendPto.rpc_server_friend_recommend_refresh();
}

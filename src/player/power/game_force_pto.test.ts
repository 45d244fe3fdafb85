/*
 * Feeds power records to GameForcePto and checks when the player is told of a change, what total
 * is stored, and what is read back for a single fight type.
 */
import { expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import type { Int64Pair } from "#core/data/records";
import { TipsManager } from "#core/tips/tips_manager";
import { Tools } from "#core/data/tools";
import { BasicPto } from "../basic_pto";
import { GameForcePto } from "./game_force_pto";
import type { PlayerBasicInfo } from "../schema";

useGame();

/**
 * Numbers the given forces from fight type 1 and adds a building worth 10, which counts in the
 * totals below.
 */
const record = (...forces: Int64Pair[]) => ({
  generalForceInfo: forces.map((force, i) => ({ fightType: i + 1, force })),
  buildingForceInfo: [{ fightType: 1, force: [0, 10] as const }],
  soldierForceInfo: [],
});

test("the player is told of a changed power, but not at the start, in a battle or without a change", () => {
  const tips = vi.spyOn(TipsManager.Instance, "showForceTips").mockImplementation(() => {});
  const updated = vi.fn();
  EventManager.Instance.on(EventConfig.FORCE_UPDATE, updated, updated);
  BasicPto.playerInfo = {} as PlayerBasicInfo;
  expect(GameForcePto.getGenForceByFight(3)).toBe(0);

  // Both records come to 160: 100 + 50 + 10 and 50 + 100 + 10. The first is the start and the
  // second changes no total, so neither gives a tip, yet both send the update.
  GameForcePto.rpc_client_user_force_info(record([0, 100], [0, 50]));
  GameForcePto.rpc_client_user_force_info(record([0, 50], [0, 100]));
  expect([tips.mock.calls, updated.mock.calls.length]).toEqual([[], 2]);

  // More than the lower half of a pair can hold.
  GameForcePto.rpc_client_user_force_info(record([1, 40]));
  // The tip gets the former total and the gain: the pair [1, 40] is 2147483648 + 40, and the
  // building adds 10.
  expect(tips.mock.calls).toEqual([[160, 2147483648 + 50 - 160]]);
  expect([BasicPto.playerInfo.force, Tools.getInt64(BasicPto.playerInfo.force)]).toEqual([[1, 50], GameForcePto.total]);
  expect([1, 2].map((fightType) => GameForcePto.getGenForceByFight(fightType))).toEqual([[1, 40], 0]);

  GameConst.IS_IN_BATTLE = true;
  GameForcePto.rpc_client_user_force_info(record([0, 1]));
  GameConst.IS_IN_BATTLE = false;
  expect([tips.mock.calls.length, updated.mock.calls.length]).toEqual([1, 4]);
  EventManager.Instance.removeAll(updated);
  BasicPto.playerInfo = undefined;
});

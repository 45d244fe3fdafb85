/*
 * Checks that a prize is shown once, and not lost or repeated, when the player leaves a draw early
 * or the line breaks. The first test holds back the server's answer and closes the view before or
 * after it arrives. The second drops the connection and hands out a prize either here or through
 * the callback given to `reconnect`. The items are given on the server's side, straight to the
 * player.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { targetLotteryCalls } from "#draws/wheel/schema";
import { thornsCalls } from "#draws/dig/schema";
import type { UserServerEntry } from "#login/schema";
import { NetworkManager } from "#net/network_manager";
import { adventureCalls } from "#pve/travel/schema";
import { give } from "#server/features/items/items";
import { useGame } from "./game";

const game = useGame({ player: "veteran" });

/**
 * Each `hold` delays the answer to one call and returns the function that lets it through.
 */
const DRAWS: Record<string, { view: ViewEntry; tab?: string; button: string; hold: () => () => void }> = {
  wheel: {
    view: ViewConfig.DRAW,
    tab: "夺 宝",
    button: "btnDraw",
    hold: () => game.net.delay(targetLotteryCalls, "rpc_server_target_lottery_draw"),
  },
  dig: { view: ViewConfig.ACT_PJZJ, button: "btnDig", hold: () => game.net.delay(thornsCalls, "rpc_server_thorns_draw") },
  travel: { view: ViewConfig.ADVENTURE_VIEW, button: "btnAdventure", hold: () => game.net.delay(adventureCalls, "rpc_server_adventure") },
};

test.each(
  Object.entries(DRAWS).flatMap(([name, draw]) => ["before the answer", "while it plays"].map((moment) => ({ name, moment, ...draw }))),
)("who leaves the $name $moment is still shown what was won, once", async ({ moment, view, tab, button, hold }) => {
  give(game.player, "player.bornReward", { 101005: 10, 103016: 5, 103022: 10 });
  await game.open(view);
  if (tab) game.tap(tab);
  await game.play(0.5);
  // Held before the tap, or the answer could arrive before the view is closed.
  const arrive = hold();
  game.tap(button);
  await game.play(0.1);
  const leave = async (): Promise<void> => {
    ViewManager.Instance.closeView(view);
    await game.play(0.5);
  };
  if (moment === "before the answer") await leave();
  arrive();
  await game.play(0.3);
  if (moment !== "before the answer") await leave();
  await game.until(() => game.find("item_get_view"));
  ViewManager.Instance.closeView(ViewConfig.ITEM_GET_VIEW);
  // Leaves time for a second showing to turn up, which the next line rules out.
  await game.play(2);
  expect(game.find("item_get_view")).toBeNull();
});

test.each([
  ["here", "seconds"],
  ["on another device", "seconds"],
  ["here", "milliseconds"],
  ["on another device", "milliseconds"],
])("after a broken line, what was won %s is shown only to who hasn't seen it, if the server counts logins in %s", async (place, unit) => {
  const handlers = NetworkManager.getDispatch("default");
  // Bound before the spy is set, so the mock reaches the real lookup and not itself.
  const find = handlers.getFunction.bind(handlers);
  const getFunction = vi.spyOn(handlers, "getFunction").mockImplementation((name) => {
    if (name !== "rpc_client_roll_login_server_list" || unit === "seconds") return find(name);
    // Passes the list on with each `ts` multiplied by 1000, so 50 becomes 50000; the other
    // arguments stay as they are.
    return (hosts: unknown, roles: UserServerEntry[], recommended: unknown) =>
      find(name)!(
        hosts,
        roles.map((role) => ({ ...role, ts: role.ts * 1000 })),
        recommended,
      );
  });
  onTestFinished(() => getFunction.mockRestore());
  const win = (): void => give(game.player, "player.bornReward", { 101005: 10 });
  await game.play(30);
  game.server.control.drop();
  // The line is already down here, so the client can't have shown this prize yet.
  if (place === "here") win();
  await game.reconnect(place === "here" ? undefined : win);
  await game.play(1);
  expect(!!game.find("item_get_view")).toBe(place === "here");
});

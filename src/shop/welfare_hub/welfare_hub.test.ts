import { expect, test, vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ResLoader } from "#core/resources/res_loader";
import { ClientConfig } from "#core/settings/client_config";
import { useGame } from "#tests/game";
import { marketCalls } from "../market/schema";
import { welfareTabs } from "./welfare_tabs";
import { WelfareView } from "./welfare_view";

const game = useGame({ player: "veteran" });
const open = async (selectType?: number) => (await game.open(ViewConfig.WELFARE, selectType && { selectType })).getComponent(WelfareView)!;
const pages = (hub: WelfareView) => hub.nodeContent.children.map(({ name }) => name);

test("it opens at the tab that is asked for, else at the first that is lit, and shows one page at a time", async () => {
  const hub = await open(7);
  await open(7);
  expect([pages(hub), game.net.sent(marketCalls, "rpc_server_market_info").length]).toEqual([["shop_view"], 1]);
  await open(99);
  expect(pages(hub)).toEqual(["sign_daily_view"]);
  vi.spyOn(RedDotManager.Instance, "isRedDot").mockImplementation((path) => path === "Main|Welfare|Shop");
  await open();
  expect([hub.selectType(), pages(hub)]).toEqual([7, ["shop_view"]]);
});

test("under review only the black market is left", async () => {
  vi.spyOn(ClientConfig, "isVerify", "get").mockReturnValue(true);
  const hub = await open(1);
  expect([game.text("itemTap"), pages(hub)]).toEqual(["黑 市", ["shop_view"]]);
});

test.each(["veteran", "newcomer"] as const)("every tab of a %s brings its own page, also after a reconnect", async (kind) => {
  if (kind === "newcomer") await game.beginAs(kind);
  const hub = await open(1);
  await game.reconnect();
  for (const [i, { view }] of welfareTabs().entries()) {
    game.tap(game.cell("itemTap", i));
    await game.play(0.5);
    expect(pages(hub)).toEqual([view.path.split("/").at(-1)]);
  }
});

test("a page that failed to load says so, and comes with the next tap", async () => {
  const { GIFT } = ViewConfig;
  const load = ResLoader.load.bind(ResLoader) as (...args: unknown[]) => void;
  const spy = vi
    .spyOn(ResLoader, "load")
    .mockImplementation(((...args: unknown[]) =>
      args[1] === GIFT.path ? (args[3] as (error: Error) => void)(new Error("offline")) : load(...args)) as never);
  const hub = await open(1);
  const log = "---- load view prefab error: offline ----";
  // Nobody waits for the pages that are loaded ahead.
  await game.play(2);
  expect([game.toasts, game.errors.splice(0)]).toEqual([[], [log]]);
  const tapGifts = async (): Promise<void> => {
    game.tap(
      game.cell(
        "itemTap",
        welfareTabs().findIndex(({ view }) => view === GIFT),
      ),
    );
    await game.play(0.5);
  };
  await tapGifts();
  expect([pages(hub), game.toasts, game.errors.splice(0)]).toEqual([[], ["加载失败，请检查网络后重试"], [log]]);
  spy.mockRestore();
  await tapGifts();
  expect(pages(hub)).toEqual([GIFT.path.split("/").at(-1)]);
});

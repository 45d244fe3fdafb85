import { vi } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { TableManager } from "#core/data/table_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ViewManager } from "#core/views/view_manager";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { columnEntries } from "#main/hall/main_column_entries";
import { give } from "#server/features/items/items";
import type { Game } from "./game";

export const isLit = (path: string): boolean => RedDotManager.Instance.isRedDot(path);

/** Waits for the rewards popup and closes it. */
export async function receive(game: Game): Promise<void> {
  await game.until(() => game.find("item_get_view"));
  ViewManager.Instance.closeView(ViewConfig.ITEM_GET_VIEW);
  await game.play(0.5);
}

/** Taps a button that sells something for money, pays with vouchers that the player gets for it, and takes the rewards. */
export async function buyWithVouchers(game: Game, button: string): Promise<void> {
  give(game.player, "player.bornReward", { 101003: 20000 });
  await game.play(0.1);
  game.tap(button);
  await game.play(0.5);
  game.tap("voucher_tip_view/btnSure");
  await receive(game);
}

/** Taps a button of the main screen's column, and lets its screen come. */
export async function enter(game: Game, name: string): Promise<void> {
  const index = columnEntries().entries.findIndex(({ btnName }) => btnName === name);
  game.get("rightList").getComponent(List)!.scrollTo(index);
  game.tap(game.cell("rightList", index));
  await game.play(1);
}

/** Opens a tab of the welfare hub and waits for its page. */
export async function openWelfare(game: Game, selectType: number, page: string): Promise<void> {
  await game.open(ViewConfig.WELFARE, { selectType });
  await game.until(() => game.find(page));
}

/** Lets the client read other values in one row of a table, until the test ends. */
export function changeRow(table: string, id: string | number, changes: object): void {
  const tables = TableManager.Instance;
  const read = Object.getPrototypeOf(tables).getTable.bind(tables) as (name: string, key: string | number) => object;
  const spy = vi.spyOn(tables as unknown as { getTable: typeof read }, "getTable");
  const before = spy.getMockImplementation() ?? read;
  spy.mockImplementation((name, key) => (name === table && key === id ? { ...before(name, key), ...changes } : before(name, key)));
}

/** Taps an offer's button, confirms the vouchers if asked, and closes the rewards. */
export async function take(game: Game, button: Node | string): Promise<void> {
  game.tap(button);
  await game.settle();
  if (game.find("voucher_tip_view")) game.tap("voucher_tip_view/btnSure");
  await game.play(1);
  await outwaitRewards(game);
}

/** Waits until the rewards have gone by themselves, and for as long as a player needs to see it: sooner taps press nothing. */
export async function outwaitRewards(game: Game): Promise<void> {
  await game.until(() => !game.find("item_get_view"));
  await game.play(0.4);
}

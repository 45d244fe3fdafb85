import { expect, test } from "vitest";
import { useGame } from "#tests/game";
import "../components";
import { TextConfig } from "../catalogues/text_config";
import { ViewConfig } from "../catalogues/view_config";
import { ViewManager } from "./view_manager";

const game = useGame({ mayStay: /atlas/ });

test("of stacked dialogs only the top one shows its title and close button, and the one below gets them back", async () => {
  const above = { ...ViewConfig.TIPS_TEXT_VIEW, viewName: "above" };
  const below = await ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.MATCH);
  below!.name = "below";
  const shown = () => ["nodeTitle", "btnClose"].map((name) => !!game.find(`below/${name}`));
  await ViewManager.Instance.showView(above, TextConfig.MATCH);
  game.step(0.5);
  expect([shown(), !!game.find("tips_text_view/nodeTitle")]).toEqual([[false, false], true]);
  ViewManager.Instance.closeView(above);
  game.step(0.5);
  expect(shown()).toEqual([true, true]);
});

import { expect, test } from "vitest";
import { ResLoader } from "#core/resources/res_loader";
import type { PrefabAsset } from "#engine/assets/assets";
import { instantiate } from "#engine/scene/prefab";
import { GeneralPto } from "#generals/general_pto";
import { useGame } from "#tests/game";
import { DungeonHeroItem } from "./dungeon_hero_item";

const game = useGame({ player: "veteran" });
const NOT_OWNED = 900001;

test("a general is dark unless he is owned, and a tap shows him", async () => {
  const layout = await new Promise<PrefabAsset>((done) =>
    ResLoader.load(null, "prefab/dungeon/dungeon_hero_item", "prefab", (_, loaded) => done(loaded!)),
  );
  const cell = game.get("main_view").addChild(instantiate(layout)).getComponent(DungeonHeroItem)!;
  const tints = [NOT_OWNED, GeneralPto.teamGenerals[0]!.gTmpId].map((id) => (cell.updateData(id), cell.generalImg.color));
  expect(tints).toEqual(["#494949", "#ffffff"]);
  game.tap(cell.btnClick.node);
  await game.until(() => game.find("general_desc_view"));
  cell.node.destroy();
  layout.decRef();
});

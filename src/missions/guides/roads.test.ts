import { expect, test } from "vitest";
import { TableManager } from "#core/data/table_manager";
import { app, DESIGN_HEIGHT, DESIGN_WIDTH } from "#engine/scene/app";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { useGame } from "#tests/game";
import { followStep } from "#tests/guides";
import { GuideManager } from "./guide_manager";

const game = useGame({ player: "newcomer" });
/** The forge and its levels: the guides to new features play these. */
const FORGE = ["14", "20,21,22"];

function resize(height: number): void {
  const canvas = app.root.find("Canvas")!;
  app.setVisibleSize(DESIGN_WIDTH, height);
  canvas.parent!.setPosition(DESIGN_WIDTH / 2, height / 2);
  canvas.setSize(DESIGN_WIDTH, height);
}

test("after every jump the finger leads on to its last tap, on a long phone too", async () => {
  const items = [103010, 103003, 103001, 103005, 104000, 105101, 108003, 101000];
  for (const line of ["$open", "$stage 17", ...items.map((id) => `$give ${id} 900`)]) await game.command(line);
  resize(1624);
  const broken: string[] = [];
  for (const [id, { guideIds = [], desc }] of Object.entries(TableManager.Instance.getWholeTable("info_jump")!)) {
    if (!guideIds.length || FORGE.includes(`${guideIds}`)) continue;
    await game.toMain();
    JumpViewUtils.gotoView(Number(id));
    await game.until(() => GuideManager.ins.guiding, `The guide of jump ${id} never started`);
    let taps = 0;
    for (; GuideManager.ins.guiding; taps++) await followStep(game);
    if (taps < guideIds.length) broken.push(`${id}: ${desc}`);
  }
  resize(DESIGN_HEIGHT);
  expect(broken).toEqual([]);
});

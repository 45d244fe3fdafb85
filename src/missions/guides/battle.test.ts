/*
 * Checks the one-step guide on a fight's result screen: which button the finger points at, and
 * that following it ends the guide. Each test first sets the account's `FIGHT_GUIDE` setting to
 * "false", then brings a battle to its end and hands over to `follow`.
 */
import { expect, test } from "vitest";
import { BattleType } from "#battle/battle_const";
import { BasicPto } from "#player/basic_pto";
import { setType } from "#player/player_settings";
import { PvePto } from "#pve/campaign/pve_pto";
import { scriptedBattle } from "#tests/battle";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { followStep } from "#tests/guides";
import { GuideManager } from "./guide_manager";

const game = useGame({ player: "veteran" });

/**
 * Waits for the finger, gives it time to settle, and compares its position with the button's
 * middle before the step is followed, since the tap may remove the screen.
 */
async function follow(button: string): Promise<void> {
  await game.until(() => game.find("guide_finger_view"));
  await game.play(2.5);
  expect(game.get("guide_finger_view/finger").worldPosition).toEqual(middleOf(game.get(button)));
  await followStep(game);
  expect(GuideManager.ins.guiding).toBe(false);
}

test.each(["played", "skipped"])("the first result, of a %s fight, shows the way out, once for the account", async (kind) => {
  BasicPto.setUp(setType.FIGHT_GUIDE, "false");
  if (kind === "skipped") await game.command("$fight 13 skip");
  else await (await scriptedBattle(game)).end();
  await follow("btnExit");
  await game.restart();
  // Asks for the guide directly after the restart; it must stay away, because the account
  // remembers that it was shown.
  GuideManager.ins.firstFightExit();
  expect(GuideManager.ins.guiding).toBe(false);
});

test("where the campaign first leads on, the finger prefers the next stage to the way out", async () => {
  BasicPto.setUp(setType.FIGHT_GUIDE, "false");
  const battle = await scriptedBattle(game, { type: BattleType.PvEUnify });
  // Puts the player one stage before `next_show_lv`, and does so before the battle ends, so that
  // the result screen finds this progress.
  PvePto.pveInfo = { ...PvePto.pveInfo!, curId: PvePto.pveMiscInfo!.next_show_lv - 1, curStar: 3 };
  await battle.end();
  await follow("btnNext");
  expect(game.net.requests.map(({ name }) => name)).toContain("rpc_server_pve_start_fight");
});

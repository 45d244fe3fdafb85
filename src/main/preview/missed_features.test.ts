import { expect, test } from "vitest";
import { ViewManager } from "#core/views/view_manager";
import { GuideManager } from "#missions/guides/guide_manager";
import { guideCalls } from "#missions/guides/schema";
import guides from "#server/features/missions/guides";
import missions from "#server/features/missions/missions";
import player from "#server/features/player/player";
import { useGame } from "#tests/game";
import { followGuide } from "#tests/guides";

const game = useGame({ player: "newcomer" });

test("who was away when features opened is led through them after the login, one after the other", async () => {
  const { steps } = game.player.of(guides);
  steps.set(1, 5);
  game.player.of(player).info.firstLoginFlag = 0;
  await game.command("$mission 180");
  await game.command("$level 100");
  await game.jump({ days: 12 });
  await game.toMain();
  await game.restart({ greeting: true });
  for (const [text, guide] of [
    ["驯服名驹", 19],
    ["收集宝物", 23],
    ["研究战法", 28],
  ] as const) {
    await game.until(() => {
      if (game.find("notice_view")) game.tap("notice_view/btnClose");
      return game.text().includes(text);
    }, `No word of "${text}"`);
    await game.play(1.1);
    game.tap("tempMask");
    await game.until(() => GuideManager.ins.guiding);
    // The player knows better, after the first step.
    steps.set(guide, 1);
    GuideManager.ins.stopGuide();
  }
  await game.play(2);
  expect(game.find("func_open_tips_view")).toBeNull();
});

test.each(["notice", "guide"])("what the next levels open breaks off no %s, and follows one by one", async (moment) => {
  game.player.of(missions).mainIndex = 29;
  Object.assign(game.player.of(player).info, { grade: 9, firstLoginFlag: 0 });
  await game.restart();
  await game.command("$mission 30");
  const lead = async (text: string): Promise<void> => {
    await game.see(text);
    await game.play(1.1);
    game.tap("tempMask");
    await game.until(() => GuideManager.ins.guiding);
  };
  if (moment === "guide") await lead("培养将印");
  else await game.see("培养将印");
  await game.command("$level 14");
  await game.play(1);
  if (moment === "notice") await lead("培养将印");
  await followGuide(game);
  expect(game.player.of(guides).steps.get(18)).toBeGreaterThan(1);
  for (const text of ["加入军团", "参考合适的武将阵容"]) {
    ViewManager.Instance.closeAllViewExceptMain();
    await lead(text);
    await followGuide(game);
  }
  ViewManager.Instance.closeAllViewExceptMain();
  await game.until(() => game.find("activity_cz_view"), "No word of the offers");
});

test("back on the first device, only what no guide has shown on the other is announced", async () => {
  Object.assign(game.player.of(player).info, { grade: 10, firstLoginFlag: 0 });
  await game.restart();
  await game.play(30);
  await game.reconnect((device) => {
    game.server.command(device.player, "level 14");
    device.send(guideCalls, "rpc_server_guide_finish", 38, 1);
  });
  await game.see("加入军团");
  await game.play(1.1);
  game.tap("tempMask");
  await game.until(() => GuideManager.ins.guiding);
  await followGuide(game);
  ViewManager.Instance.closeAllViewExceptMain();
  await game.play(3);
  expect(game.find("func_open_tips_view")).toBeNull();
});

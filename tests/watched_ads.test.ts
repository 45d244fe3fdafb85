import { join } from "node:path";
import { expect, test } from "vitest";
import { build, type Rolldown } from "vite";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { CmdUtil } from "#login/debug/cmd_util";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { alias } from "../scripts/alias.mjs";
import { useGame } from "./game";
import { isLit } from "./shopping";

const game = useGame({ player: "veteran" });
const RECRUIT_AD = 9;

test("watched to its end an advert pays, and its red dot goes out with the last one", async () => {
  await game.open(ViewConfig.RECRUIT_VIEW);
  for (let left = RewardAdHandler.getAdLeftPlayCnt(RECRUIT_AD); left > 0; left--) {
    expect(isLit(RedDotConfig.RECRUIT_AD)).toBe(true);
    game.tap("btnAd");
    await game.see("5秒后获得奖励");
    await game.play(4);
    expect(game.find("recruit_result_view")).toBeNull();
    await game.until(() => game.find("recruit_result_view"));
    await game.play(3);
    game.tap("nodeMask");
    await game.play(1);
  }
  expect([isLit(RedDotConfig.RECRUIT_AD), game.find("btnAd"), game.find("advert")]).toEqual([false, null, null]);
});

test.each([
  ["广告正常播放", "btnBreakOff", []],
  ["广告播放失败", "", ["广告播放失败"]],
  ["没有广告可播", "", ["暂时没有广告，请稍后再试"]],
])("nothing is paid for one that is broken off, fails or is missing: %s", async (command, button, toasts) => {
  const { name, cmd } = CmdUtil.commonCmds.find((row) => row.name === command)!;
  CmdUtil.sendCmd(name, cmd);
  await game.open(ViewConfig.RECRUIT_VIEW);
  const left = RewardAdHandler.getAdLeftPlayCnt(RECRUIT_AD);
  game.tap("btnAd");
  await game.play(1);
  if (button) game.tap(button);
  await game.play(6);
  expect([game.find("advert"), game.find("recruit_result_view"), game.toasts]).toEqual([null, null, toasts]);
  expect(RewardAdHandler.getAdLeftPlayCnt(RECRUIT_AD)).toBe(left);
});

test.each([
  ["development", true],
  ["release", false],
])("a build for %s contains the stand-in: %s", async (mode, contained) => {
  const { output } = (await build({
    configFile: false,
    logLevel: "silent",
    mode,
    resolve: { alias },
    build: {
      write: false,
      lib: { entry: join(import.meta.dirname, "../src/sdk/create_sdk_imp.ts"), formats: ["es"] },
      rolldownOptions: { external: /^pixi/ },
    },
  }).then((built) => [built].flat()[0])) as Rolldown.RolldownOutput;
  const code = output.map((file) => ("code" in file ? file.code : "")).join("");
  expect([code.includes("call sdk"), code.includes("stand-in-")]).toEqual([true, contained]);
});

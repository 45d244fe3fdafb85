import { expect, test, vi } from "vitest";
import "#scripts";
import { useGame } from "#tests/game";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { TextTools } from "#core/text/text_tools";
import { UnLockData } from "#core/data/unlock_data";
import { ViewManager } from "#core/views/view_manager";
import { fakeHost } from "#host/fake";
import { setHost } from "#host/host";
import { LoginHandler } from "#login/flow/login_handler";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { SDK } from "#sdk/sdk";
import type { SdkImp } from "#sdk/sdk_imp";
import { BasicPto, setType } from "./basic_pto";

const game = useGame({ server: true, mayStay: /bg_mask_zl01/, start: () => void LoginHandler.ins });
const push = (name: string, ...values: unknown[]): void => {
  game.server.control.push("liu", name, ...values);
  game.step();
};
const basics = {
  ...{ uid: 7, name: "刘备", grade: 9, exp: 0, force: [1, 2], avatar: "", avatarFrame: "0" },
  firstLoginFlag: 1,
  firstRename: 0,
  hostId: 3,
  hostName: "一",
};

test("the first record announces nothing, a higher level all that it opens, in order", () => {
  BasicPto.playerInfo = undefined;
  for (const code of Object.keys(UnLockData.openedMap)) delete UnLockData.openedMap[code];
  const reports: unknown[] = [];
  SDK.sdkImpl = {
    uploadGameRoleInfo: (type: number, role: { gameRoleLevel: string }) => reports.push([type, role.gameRoleLevel]),
  } as unknown as SdkImp;
  const sound = vi.spyOn(AudioManager.ins, "playSound").mockImplementation(() => undefined as never);
  const heard: string[] = [];
  const owner = {};
  for (const name of [EventConfig.PLAYER_GRADE_UP, EventConfig.FUNC_OPEN, EventConfig.PLAYER_EXP_UP]) {
    EventManager.Instance.on(name, (code = "") => heard.push(`${name} ${code}`.trim()), owner);
  }
  try {
    game.connect();
    const line = game.server.linesOf()[0]!;
    line.player = game.server.playerOf("liu");
    push("rpc_client_basic_info", basics);
    expect([heard.splice(0), reports.splice(0), sound.mock.calls]).toEqual([
      ["player_exp_up"],
      [
        [1, "9"],
        [2, "1"],
      ],
      [],
    ]);
    push("rpc_client_basic_info", basics);
    expect([heard.splice(0), reports]).toEqual([["player_exp_up"], []]);
    push("rpc_client_basic_info", { ...basics, grade: 10, firstLoginFlag: 0 });
    expect(sound.mock.calls).toEqual([[AudioConfig.OBJ_LEVEL_UP]]);
    expect(reports.splice(0)).toEqual([[3, "10"]]);
    expect([heard.at(0), heard.at(-1)]).toEqual(["player_grade_up", "player_exp_up"]);
    const codes = heard
      .splice(0)
      .filter((line) => line.startsWith("func_open"))
      .map((line) => line.slice(10));
    const ids = codes.map((code) => BasicPto.getLockLvTabel(code)!.id);
    expect(codes).toContain("HD");
    expect(codes).not.toContain("FL");
    expect(ids).toEqual(ids.toSorted((a, b) => a - b));
    push("rpc_client_basic_info", { ...basics, grade: 10, exp: 5, firstLoginFlag: 0 });
    expect([heard, reports]).toEqual([["player_exp_up"], []]);
  } finally {
    SDK.sdkImpl = undefined;
    EventManager.Instance.removeAll(owner);
  }
});

test("settings that are told again after a broken line leave the music of a battle alone", () => {
  game.enter();
  const music = vi.spyOn(AudioManager.ins, "setMusicStatus").mockImplementation(() => {});
  for (const v of ["false", "true", "true", "false"]) push("rpc_client_setting_info", [{ k: "0", v }]);
  expect(music.mock.calls).toEqual([[false], [true], [false]]);
});

test("settings fall back to their defaults and go to the server", () => {
  game.enter();
  push("rpc_client_setting_info", [
    { k: "0", v: "" },
    { k: "1", v: "false" },
    { k: "8", v: "true" },
  ]);
  expect([BasicPto.settingInfo.get(setType.MUSIC)!.v, BasicPto.settingInfo.get(setType.SOUND)!.v]).toEqual(["true", "false"]);
  expect([BasicPto.defenseFlag, BasicPto.isHideHurtFloat, BasicPto.isTick]).toEqual([0, true, false]);
  BasicPto.setUp(setType.DEFENSE_RED_FLAG, "5");
  BasicPto.setSettingExtra("dlt_123456", "x".repeat(50));
  BasicPto.setSettingExtra("dlt_1234567", "1");
  BasicPto.setSettingExtra("dlt_1", "x".repeat(51));
  expect(game.errors.splice(0)).toEqual(["服务端要求k字符串长度不能超过10", "服务端要求v字符串长度不能超过50"]);
  expect([BasicPto.defenseFlag, BasicPto.settingExtra.size]).toEqual([5, 1]);
  game.step();
  // A reconnect brings back what was stored.
  game.enter();
  expect([BasicPto.defenseFlag, BasicPto.getSettingExtra("dlt_123456")!.v.length]).toEqual([5, 50]);
});

test("a new name counts once the server agrees, and costs from the second time on", () => {
  game.enter();
  BasicPto.changeName("诸葛孔明");
  game.step();
  expect(BasicPto.playerInfo).toMatchObject({ name: "诸葛孔明", firstRename: 1 });
  BasicPto.changeName("一个太长的名字呀");
  game.step();
  expect(BasicPto.playerInfo!.name).toBe("诸葛孔明");
});

test.each([
  ["desktop", "***军师"],
  ["wechat", "外挂军师"],
] as const)("on %s a name with a forbidden word is sent as %s", (platform, name) => {
  setHost(fakeHost(platform));
  vi.spyOn(TextTools, "fliterStr").mockImplementation((text) => text.replace("外挂", "***"));
  const sent = vi.spyOn(BasicPto, "rpc_server_player_rename").mockImplementation(() => {});
  BasicPto.changeName("外挂军师");
  setHost(game.host);
  expect(sent.mock.calls).toEqual([[name]]);
});

test("the cards are offered at their levels: at once on the main screen, else when it shows again", () => {
  const row = TableManager.Instance.getTable(TableConfig.INFO_MONTH_CARD, 1)!;
  Object.assign(row, { ykOpenLv: 12, zsOpenLv: 15 });
  const jump = vi.spyOn(JumpViewUtils, "gotoView").mockImplementation(() => true);
  BasicPto.funcShowViewlist = [];
  for (const level of [11, 12]) BasicPto.playerGradeUp(level);
  vi.spyOn(ViewManager.Instance, "checkIsInGeneralView").mockReturnValue(true);
  BasicPto.playerGradeUp(15);
  Object.assign(row, { ykOpenLv: undefined, zsOpenLv: undefined });
  expect([BasicPto.funcShowViewlist, jump.mock.calls]).toEqual([[16], [[17]]]);
});

test("new portrait frames are marked, those of the login aren't", () => {
  BasicPto.frameIds = [];
  game.enter();
  expect(RedDotManager.Instance.isRedDot(RedDotConfig.AVATAR_FRAME)).toBe(false);
  push("rpc_client_player_avatar_frame_list", ["0", "1", "2"]);
  expect(RedDotManager.Instance.isRedDot(RedDotConfig.AVATAR_FRAME)).toBe(true);
});

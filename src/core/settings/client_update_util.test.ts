import { afterEach, expect, test, vi } from "vitest";
import { fakeHost } from "#host/fake";
import { setHost } from "#host/host";
import { ClientUpdateUtil } from "./client_update_util";
import { type AppConfig, CLIENT_VERSION_KEY, GameConst } from "./game_const";
import { SureTipView } from "../tips/sure_tip_view";

afterEach(() => {
  setHost(null);
  GameConst.setUpAppConfig(undefined as unknown as AppConfig);
  GameConst.IS_HOT_UPATE = false;
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test("offers a restart once, when a newer version is out", async () => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  const phone = fakeHost("android");
  phone.storage.set(CLIENT_VERSION_KEY, "1.2.0");
  setHost(phone);
  GameConst.setUpAppConfig({ clientCfgDomain: "https://cfg.test", serverType: "release", channel: "kep_30001" });
  const dialog = vi.spyOn(SureTipView, "openSureTip").mockImplementation(() => undefined as never);
  const fetch = vi.fn();
  vi.stubGlobal("fetch", fetch);
  const check = async (answer: Response | Error): Promise<number> => {
    if (answer instanceof Error) fetch.mockRejectedValueOnce(answer);
    else fetch.mockResolvedValueOnce(answer);
    await ClientUpdateUtil.checkUpdate();
    return dialog.mock.calls.length;
  };
  const version = (gVersion: string, status = 200) => new Response(JSON.stringify({ gVersion }), { status });

  expect(await check(new Error("offline"))).toBe(0);
  expect(await check(new Response("<html>"))).toBe(0);
  expect(await check(version("1.3.0", 500))).toBe(0);
  expect(await check(version("1.2.0"))).toBe(0);
  expect(fetch.mock.calls[0]![0]).toMatch(/^https:\/\/cfg\.test\/configs\/native\/release\/kep_30001\/config\.json\?v=\d+$/);
  expect(await check(version("1.2.1"))).toBe(1);
  expect(await check(version("1.2.2"))).toBe(1);
  expect(fetch).toHaveBeenCalledTimes(5);
  dialog.mock.calls[0]![0].sureFun!();
  expect(phone.fake.calls).toEqual(["reload"]);
});

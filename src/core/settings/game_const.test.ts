import { afterEach, expect, test, vi } from "vitest";
import { setTimeSource } from "#engine/time/time";
import { fakeHost } from "#host/fake";
import { setHost } from "#host/host";
import { type AppConfig, GameConst } from "./game_const";

afterEach(() => {
  setHost(null);
  setTimeSource();
  vi.unstubAllEnvs();
  GameConst.setUpAppConfig(undefined as unknown as AppConfig);
});

test("a native app reads its own configuration as it is, everyone else the built-in values", () => {
  let now = 5;
  setTimeSource({ now: () => now++, elapsed: () => 0, random: () => 0 });
  setHost(fakeHost("desktop"));
  expect([GameConst.DEBUG, GameConst.INTERNAL_DEBUG, GameConst.EXPERIENCE, GameConst.SERVER_TYPE, GameConst.CHANNEL]).toEqual([
    true,
    true,
    false,
    "release",
    "internal",
  ]);
  expect(GameConst.CLIENT_CONFIG_URL).toMatch(/^https?:\/\/[^/]+\/configs\/internal\/config\.json\?v=5$/);
  expect(GameConst.CLIENT_CONFIG_URL).toMatch(/v=6$/);

  const phone = fakeHost("android");
  setHost(phone);
  expect(GameConst.CLIENT_VERSION).toBe("1.0.0");
  phone.storage.set("native_client_version", "1.2.3");
  expect(GameConst.CLIENT_VERSION).toBe("1.2.3");
  GameConst.setUpAppConfig({ clientCfgDomain: "https://cfg.test", serverType: "test", channel: "kep_20001", internalDebug: true });
  expect([GameConst.DEBUG, GameConst.INTERNAL_DEBUG, GameConst.CHANNEL, GameConst.LANGUAGE]).toEqual([false, true, "kep_20001", ""]);
  expect(GameConst.CLIENT_CONFIG_URL).toBe("https://cfg.test/configs/native/test/kep_20001/config.json?v=7");
});

test("a build for players has the debug switches off and knows its version", async () => {
  vi.stubEnv("MODE", "release");
  vi.stubEnv("UPDATE_VERSION", "1.4.0");
  vi.resetModules();
  const { DEBUG, INTERNAL_DEBUG, CLIENT_VERSION } = (await import("./game_const")).GameConst;
  expect([DEBUG, INTERNAL_DEBUG, CLIENT_VERSION]).toEqual([false, false, "1.4.0"]);
});

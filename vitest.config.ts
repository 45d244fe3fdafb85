import { defineConfig } from "vitest/config";
import { alias } from "./scripts/alias.mjs";

// The players' zone, wherever the tests run. Threads can't choose their own, so it is set before they start.
process.env["TZ"] = "Asia/Shanghai";

export default defineConfig({
  resolve: { alias },
  test: {
    include: ["src/**/*.test.ts", "content/**/*.test.{ts,tsx}", "server/**/*.test.ts", "tests/**/*.test.ts"],
    globalSetup: ["tests/global_setup.ts"],
    setupFiles: ["tests/setup.ts"],
    // Loading is most of a test file's time: threads start sooner than processes, compiled modules are kept between
    // runs, and PixiJS comes as one file.
    pool: "threads",
    experimental: { fsModuleCache: true },
    deps: { optimizer: { ssr: { enabled: true, include: ["pixi.js"] } } },
    // Only against tests that hang: on a busy machine everything takes many times as long.
    testTimeout: 120_000,
    hookTimeout: 180_000,
  },
});

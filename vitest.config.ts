import { defineConfig } from "vitest/config";

export default defineConfig({
  test: {
    include: ["src/**/*.test.ts", "content/**/*.test.{ts,tsx}", "server/**/*.test.ts", "tests/**/*.test.ts"],
    globalSetup: ["tests/global_setup.ts"],
    setupFiles: ["tests/setup.ts"],
  },
});

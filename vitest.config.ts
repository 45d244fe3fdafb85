import { defineConfig } from "vitest/config";
import { alias } from "./scripts/alias.mjs";

export default defineConfig({
  resolve: { alias },
  test: {
    include: ["src/**/*.test.ts", "content/**/*.test.{ts,tsx}", "server/**/*.test.ts", "tests/**/*.test.ts"],
    globalSetup: ["tests/global_setup.ts"],
    setupFiles: ["tests/setup.ts"],
  },
});

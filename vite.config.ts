import { defineConfig } from "vite";
import { alias } from "./scripts/alias.mjs";

// Mode "development" is for the local server, "release" for players; the code asks import.meta.env.MODE.
export default defineConfig(({ mode }) => ({
  base: "./",
  resolve: { alias },
  publicDir: false,
  logLevel: "warn",
  build: {
    outDir: mode === "release" ? "build/release" : "build/client",
    // The folder "assets" belongs to the game's own content.
    assetsDir: "code",
    // Names carry hashes, so a page that is open keeps its files while the next build is written.
    emptyOutDir: mode === "release",
    target: "es2022",
    minify: mode === "release",
    sourcemap: mode !== "release",
    chunkSizeWarningLimit: 4000,
    rolldownOptions: {
      output: {
        // The renderer changes rarely: in a file of its own it stays in the browser's cache.
        codeSplitting: { groups: [{ name: "pixi", test: /node_modules/ }] },
      },
    },
  },
}));

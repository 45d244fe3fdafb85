import { defineConfig } from "vite";
import { alias } from "./scripts/alias.mjs";

const keepNames = { class: true, function: false };

// Mode "development" is for the local server, "release" for players; the code asks import.meta.env.MODE.
export default defineConfig(({ mode }) => ({
  base: "./",
  resolve: { alias },
  publicDir: false,
  envPrefix: ["VITE_", "UPDATE_VERSION"],
  logLevel: "warn",
  build: {
    // From here scripts/site.mjs takes the code into the folder that is served.
    outDir: `build/code/${mode}`,
    // The folder "assets" belongs to the game's own content.
    assetsDir: "code",
    target: "es2022",
    sourcemap: mode !== "release",
    chunkSizeWarningLimit: 4000,
    rolldownOptions: {
      output: {
        // Messages name their culprit by its class.
        minify: { compress: { keepNames }, mangle: { keepNames } },
        // The renderer changes rarely: in a file of its own it stays in the browser's cache.
        codeSplitting: { groups: [{ name: "pixi", test: /node_modules/ }] },
      },
    },
  },
}));

import { transform } from "esbuild";
import { defineConfig, type Plugin } from "vite";
import { alias } from "./scripts/alias.mjs";

const keepNames = { class: true, function: false };

/** The oldest browser that is to read the code: it is inside many apps on older phones. */
const OLDEST = "chrome74";
/** Vite's own `target` would also take the classes' fields apart, which all these browsers read: a tenth more to download. */
const readable: Plugin = {
  name: "readable",
  apply: "build",
  renderChunk: (code) => transform(code, { target: OLDEST, sourcemap: true, charset: "utf8" }),
};

// Mode "development" is for the local server, "release" for players; the code asks import.meta.env.MODE.
export default defineConfig(({ mode }) => ({
  base: "./",
  resolve: { alias },
  plugins: [readable],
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
        minify: { compress: { keepNames, target: OLDEST }, mangle: { keepNames } },
        // The renderer changes rarely: in a file of its own it stays in the browser's cache.
        codeSplitting: { groups: [{ name: "pixi", test: /node_modules/ }] },
      },
    },
  },
}));

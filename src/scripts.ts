/**
 * All code of the game, which the boot loads as one part: every protocol class hears its messages and every component is
 * known by its name, without a list that somebody would have to keep.
 */
import "./core/components";
import "./engine/components";

type Modules = Record<string, Record<string, unknown>>;

declare global {
  interface ImportMeta {
    glob(patterns: string[], options: { eager: true }): Modules;
  }
}

const modules = import.meta.glob(
  ["./*/**/*.ts", "!./{boot,host,showroom}/**", "!./**/{art,pieces,prefabs,tables,texts}/**", "!./**/schema.ts", "!./**/*.test.ts"],
  { eager: true },
);

/** In development the browser's console and the tests reach every class: `game("core/views/view_manager").ViewManager`. */
if ((import.meta as { env?: Record<string, string> }).env?.["MODE"] !== "release") {
  Object.assign(globalThis, { game: (file: string) => modules[`./${file}.ts`] });
}

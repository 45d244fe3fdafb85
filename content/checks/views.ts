import { ViewConfig } from "#core/catalogues/view_config";
import { componentClass } from "#engine/scene/component";
import type { Project } from "../checks";

/** A catalogue entry that has its prefab has its class too; entries without a prefab are only counted. */
export function checkViews({ prefabs }: Project): string[] {
  const built = new Set(prefabs.map(({ path }) => path));
  const entries = Object.entries(ViewConfig);
  const ready = entries.filter(([, entry]) => built.has(entry.path));
  if (ready.length < entries.length) console.log(`${entries.length - ready.length} of ${entries.length} views have no prefab yet`);
  return ready
    .filter(([, entry]) => !componentClass(entry.tsScript))
    .map(
      ([key, { tsScript }]) =>
        `src/core/catalogues/view_config.ts: ${key} names the class "${tsScript}", which is not registered: write it with @component("${tsScript}")`,
    );
}

import { AudioConfig } from "#core/audio/audio_config";
import { TableConfig } from "#core/data/table_config";
import type { Project } from "../checks";
import { hasAtlas } from "../pictures";

interface Rule {
  /** Finds the names; the first group is the name. */
  uses: RegExp;
  exists(name: string): boolean;
  advice(name: string): string;
  /** Files that may name what is not there. */
  except?: RegExp;
}

/** The ground serves every feature, also those that are still to come. */
const ground = /^src\/(engine|host|core|net|sdk)\//;

/** What code names through the catalogues, and the calls it sends and answers, exist. */
export function checkCode({ code, tables, art, schemas }: Project): string[] {
  const tableNames = new Set(tables.map(({ name }) => (name.startsWith("info_") ? name : `info_${name}`)));
  const sounds = new Set(art.filter(({ kind }) => kind === "sound").map(({ path }) => path));
  const calls = new Set(
    Object.values(schemas).flatMap((module) => Object.values(module).flatMap((value: { defs?: object }) => Object.keys(value?.defs ?? {}))),
  );
  const tableOf = (key: string): string | undefined => TableConfig[key as keyof typeof TableConfig];
  const soundOf = (key: string): string | undefined => AudioConfig[key as keyof typeof AudioConfig];
  const paths = new Map(
    [...(code.get("src/core/catalogues/url_config.ts") ?? "").matchAll(/readonly (\w*(?:ATLAS|ATALS)\w*) = "(.+?)"/g)].map((match) => [
      match[1],
      match[2],
    ]),
  );
  const rules: Rule[] = [
    {
      uses: /\bUrlConfig\.(\w+)/g,
      exists: (key) => !paths.has(key) || hasAtlas(paths.get(key)!),
      advice: (key) => `there is no atlas "${paths.get(key)}": declare it with atlas("${paths.get(key)}", frames)`,
      except: ground,
    },
    {
      uses: /\bTableConfig\.(\w+)/g,
      exists: (key) => tableNames.has(tableOf(key) ?? ""),
      advice: (key) => `there is no table "${tableOf(key)}": declare it with table("${tableOf(key)?.replace(/^info_/, "")}", rows)`,
      except: ground,
    },
    {
      uses: /\bAudioConfig\.(\w+)/g,
      exists: (key) => sounds.has(soundOf(key) ?? ""),
      advice: (key) => `there is no clip "${soundOf(key)}": declare it with sound("${soundOf(key)}", recipe)`,
    },
    {
      // An event may bear such a name too.
      uses: /(?<!\bEventManager\.Instance\.(?:emit|on)\(")\b(rpc_(?:server|client)_\w+)/g,
      exists: (name) => calls.has(name),
      advice: (name) => `no schema has the call "${name}": declare it in the room's schema.ts`,
      except: ground,
    },
    {
      uses: /\b(new Date\(\))/g,
      exists: () => false,
      advice: () => "new Date() reads the real clock: write new Date(clock.now())",
      except: /^src\/(host\/|engine\/time\.ts)/,
    },
  ];
  // A table whose name no reader can give is misspelt.
  const readable = new Set<string>(Object.values(TableConfig));
  const allCode = [...code.values()].join("\n");
  const messages = [...tableNames]
    .filter((name) => !readable.has(name) && !allCode.includes(`"${name}"`))
    .map((name) => `table "${name}": TableConfig has no such name, so nothing can read it: mend the name or add it there`);
  for (const [file, text] of code) {
    for (const { uses, exists, advice, except } of rules) {
      if (except?.test(file)) continue;
      for (const name of new Set([...text.matchAll(uses)].map((match) => match[1]!))) {
        if (!exists(name)) messages.push(`${file}: ${advice(name)}`);
      }
    }
  }
  return messages;
}

import { UrlConfig } from "#core/catalogues/url_config";
import type { Project } from "../checks";

/** Names that can only mean a picture; the numbered ones of a row may stand for all of it. */
const PICTURE = /"((?:img|icon|btn|txt|bg|frame|font)_\w+)"/g;
/** A frame and its atlas in one call. */
const CALL = /\bloadSpriteFrame\(((?:[^()]|\((?:[^()]|\([^()]*\))*\))*), UrlConfig\.(\w+)/g;
/** A text that may be the frame's name, and isn't compared with one. */
const NAME = /(?<![=!]== )(?:"(\w+)"|`([^`]+)`)/g;

/** `icon_${kind}` as a pattern. */
const patternOf = (template: string): RegExp => new RegExp(`^${template.replace(/\$\{(?:[^{}]|\{[^{}]*\})*\}/g, ".+")}$`);

/** The pictures that code names exist, in the atlas that stands beside the name. */
export function checkFrames({ code, art }: Pick<Project, "code" | "art">): string[] {
  const atlases = new Map<string, string[]>();
  for (const source of art)
    if (source.kind === "atlas") atlases.set(source.path, [...(atlases.get(source.path) ?? []), ...Object.keys(source.frames)]);
  const images = art.flatMap((source) => (source.kind === "image" ? source.path.split("/").at(-1)! : []));
  const names = [...atlases.values(), images].flat();
  const known = new Set(names.flatMap((name) => [name, name.replace(/_?\d+$/, "")]));

  const messages: string[] = [];
  for (const [file, text] of code) {
    const told = new Set<string>();
    const complain = (what: string, name: string): void => {
      if (!told.has(name)) messages.push(`${file}: ${what} "${name}": add it to the art or mend the name`);
      told.add(name);
    };
    for (const [, given, key] of text.matchAll(CALL)) {
      const path = (UrlConfig as unknown as Record<string, string>)[key!]!;
      const frames = atlases.get(path) ?? [];
      // What stands in brackets is for another function.
      for (const [, name, template] of given!.replace(/\(.*\)/gs, "").matchAll(NAME)) {
        const found = name ? frames.includes(name) : frames.some((frame) => patternOf(template!).test(frame));
        if (!found) complain(`the atlas "${path}" has no frame`, name ?? template!);
      }
    }
    for (const [, name] of text.matchAll(PICTURE)) if (!known.has(name!)) complain("there is no picture", name!);
  }
  return messages;
}

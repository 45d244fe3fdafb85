/** Finds the characters that the project writes. */
import type { NodeData } from "#engine/scene/prefab";
import type { PrefabSource } from "../prefab";

export interface SourceText {
  /** From the project's folder on. */
  file: string;
  text: string;
}

/** Those beyond ASCII, each once. */
export const lettersOf = (texts: SourceText[]): string[] => [...new Set(texts.flatMap(({ text }) => text.match(/[^\0-\x7f]/gu) ?? []))];

/** What prefabs write in brush script, and what code seems to. A title that is missed here is only fetched a moment later. */
export function titleLetters(texts: SourceText[], prefabs: PrefabSource[]): string[] {
  const inNode = ({ comps = [], kids = [] }: NodeData): string[] => [
    ...comps.flatMap((comp) => (comp.font === "title" ? [String(comp.text ?? "")] : [])),
    ...kids.flatMap(inNode),
  ];
  // Also `setTitle(full ? "one" : "other")`, and the headings of what ends the game.
  const given = /(?:[tT]itle[\w.]*|showError|askForRestart)[ (:={]{1,4}(?:[^"\n;]{1,40} \? )?"([^"\n]{1,10})"(?: : "([^"\n]{1,10})")?/g;
  const inCode = texts.flatMap(({ text }) => [...text.matchAll(given)].flatMap(([, one = "", other = ""]) => [one, other]));
  return [...[...prefabs.flatMap(({ root }) => inNode(root)), ...inCode].join("")].filter((letter) => letter >= " ");
}

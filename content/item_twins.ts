/** Items are told apart by their drawings, generals by their heads. */
import type { Picture } from "./art/api";
import { type Drawing, findTwins } from "./art/twins";
import type { Sources } from "./sources";

/** Two faces have more in common than two things. */
const FACES = 0.08;

/** One message for each pair of items that looks alike; what shares a picture on purpose counts once. */
export async function itemTwins({ art, tables }: Sources, cacheDir: string): Promise<string[]> {
  const rowsOf = <T>(table: string) => Object.entries(tables.find(({ name }) => name === table)?.rows ?? {}) as [string, T][];
  const pictures = new Map<string, Picture>(
    art.flatMap((source): [string, Picture][] =>
      source.kind === "image" ? [[source.path, source.picture]] : source.kind === "atlas" ? Object.entries(source.frames) : [],
    ),
  );
  const heads = new Map(rowsOf<{ head: string }>("general_res").map(([id, { head }]) => [id, head]));
  const [things, faces] = [new Map<Picture, string>(), new Map<Picture, string>()];
  for (const [id, { name, icon }] of rowsOf<{ name: string; icon: string }>("items")) {
    const head = heads.get(id);
    const picture = pictures.get(head ?? `ui/items/${icon}`);
    if (picture) (head ? faces : things).set(picture, name);
  }
  const drawings = (known: Map<Picture, string>): Drawing[] => [...known].map(([picture, name]) => ({ name, picture }));
  return [...(await findTwins(drawings(things), cacheDir)), ...(await findTwins(drawings(faces), cacheDir, FACES))];
}

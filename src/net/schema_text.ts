/** Loads the schema text that the client is shipped with; fails with the reason. */
export type SchemaLoader = () => Promise<string>;

const PATH = "rpc/rpc";

const shippedSchema: SchemaLoader = async () => {
  // Imported when asked for: what only speaks the protocol needs no assets.
  const { ResLoader } = await import("#core/resources/res_loader");
  return new Promise((resolve, reject) => {
    ResLoader.load(null, PATH, "text", (error: unknown, asset?: unknown) => {
      if (error) return reject(error);
      const { text } = asset as { text: string };
      ResLoader.releaseRes(null, PATH);
      resolve(text);
    });
  });
};

let loader = shippedSchema;

/** Replaces where the schema text comes from, for tests without assets; without an argument the shipped one comes back. */
export function setSchemaLoader(next: SchemaLoader = shippedSchema): void {
  loader = next;
}

export const loadSchemaText: SchemaLoader = () => loader();

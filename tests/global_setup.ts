import { buildContent } from "../scripts/content.mjs";

/** Tests read the built assets from disk; errors in some source are printed and don't keep the others from running. */
export async function setup(): Promise<void> {
  await buildContent({ loose: true });
}

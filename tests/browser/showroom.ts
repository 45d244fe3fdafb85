import type { BrowserTests, Game } from "../../scripts/browser";

/** Where each test begins its part of the way; together they pass all pages. */
const starts = ["kit", "menu", "dropdown", "notice"];

async function walk({ page, open, picture }: Game, from: string): Promise<void> {
  await open(`?showroom#${from}`);
  for (let steps = 0; ; steps++) {
    const shown = await page.waitForSelector("body[data-page]", { timeout: 60_000 });
    const name = (await shown.getAttribute("data-page"))!;
    if (steps && starts.includes(name)) return;
    if (!steps && name !== from) throw new Error(`The showroom has no page "${from}", but shows "${name}"`);
    await picture(`showroom_${name}`);
    await page.keyboard.press("ArrowRight");
    await page.waitForSelector(`body:not([data-page="${name}"])`);
  }
}

export default Object.fromEntries(
  starts.map((from) => [`the showroom's pages open, from "${from}" on`, (game: Game) => walk(game, from)]),
) satisfies BrowserTests;

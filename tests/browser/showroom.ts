import type { BrowserTests, Game } from "../../scripts/browser";
import { PageGame } from "../page";

/** What a player does on a page, after its picture. */
const plays: Record<string, (game: PageGame) => Promise<void>> = {
  async menu(game) {
    await game.tap("神 兵");
    await game.see("神兵利器");
    await game.tap("btnClose1");
    await game.see("图 鉴", { gone: true });
  },
  async dropdown(game) {
    await game.tap("连开十次");
    await game.see("锻造台达到Lv.5解锁");
    await game.tap("未选择");
    await game.see("连开十次", { gone: true });
    await game.see("未选择");
  },
};

async function walk({ page, open, picture }: Game): Promise<void> {
  // Frames take no time, so a picture shows the moment that its page has chosen, however slow the machine is.
  await page.addInitScript(
    "{ const frame = requestAnimationFrame; requestAnimationFrame = (run) => frame((now) => run(globalThis.playing ? now : 0)); }",
  );
  await open("?showroom");
  for (const seen = new Set<string>(); ;) {
    const shown = await page.waitForSelector("body[data-page]");
    const name = (await shown.getAttribute("data-page"))!;
    if (seen.has(name)) return;
    seen.add(name);
    // One page shows that tags in a player's name stay as they were typed.
    await picture(`showroom_${name}`, { allow: /"<b>奉先/ });
    await page.evaluate("globalThis.playing = true");
    await plays[name]?.(new PageGame(page));
    await page.evaluate("globalThis.playing = false");
    await page.keyboard.press("ArrowRight");
    await page.waitForSelector(`body:not([data-page="${name}"])`);
  }
}

export default { "the showroom's pages open": walk } satisfies BrowserTests;

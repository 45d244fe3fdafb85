/*
 * Opens the client, gives `#loading` up to 60 seconds to leave the page, and takes a picture.
 */
import type { BrowserTests } from "../../scripts/browser";

export default {
  "the client opens without an error": async ({ page, open, picture }) => {
    await open();
    await page.waitForSelector("#loading", { state: "detached", timeout: 60_000 });
    await picture("start");
  },
} satisfies BrowserTests;

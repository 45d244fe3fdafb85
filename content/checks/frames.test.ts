import { expect, test } from "vitest";
import { atlas, image } from "../art/api";
import { checkFrames } from "./frames";

test("pictures that only code names, and that the art or their atlas lacks, are found", () => {
  const blank = { svg: "", width: 1, height: 1 } as never;
  const art = [
    atlas("common/atlas/common", { img_win: blank, icon_day_01: blank, img_rank_1: blank }),
    atlas("common/atlas/item", { item_41: blank }),
    image("ui/bg_sky", blank),
  ].flat();
  const code = `
    const tabs = [{ picture: "img_win" }, { picture: "img_wim" }, { rows: "img_rank" }, { picture: "bg_sky" }];
    icon.loadSpriteFrame(kind === "good" ? "img_win" : "img_lose", UrlConfig.COMMON_ATLAS);
    icon.loadSpriteFrame(row.head.replace("%d", "1"), UrlConfig.COMMON_ATLAS);
    icon.loadSpriteFrame(\`icon_day_0\${days[0]}\`, UrlConfig.COMMON_ATLAS);
    icon.loadSpriteFrame(\`icon_night_\${day}\`, UrlConfig.COMMON_ATLAS);
    icon.loadSpriteFrame("item_41", UrlConfig.COMMON_ATLAS);`;
  expect(checkFrames({ art, code: new Map([["a.ts", code]]) }).map((message) => /"\S+"(?=:)/.exec(message)![0])).toEqual([
    '"img_lose"',
    '"icon_night_${day}"',
    '"item_41"',
    '"img_wim"',
  ]);
});

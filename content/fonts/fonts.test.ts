import { readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";
import type { FontSlice } from "#engine/text/font_index";
import { serverTable } from "#server/tables";
import { fontFiles } from "../art/render";
import { planSlices } from "./build";
import { composed, glyphsIn } from "./composed";

test("what a room writes is not fetched before the main screen, unless it can't come late", () => {
  const slices = planSlices(
    [
      { file: "src/login/screens/login_view.ts", text: `"登录"` },
      { file: "src/horses/stable_view.ts", text: `setTitle(wild ? "牧场" : "马厩"); tip("喂养♞")` },
    ],
    [],
  );
  const when = (font: string, letter: string) => slices.find((slice) => slice.font === font && slice.letters?.includes(letter))?.when;
  expect([..."登♞厩喂"].map((letter) => when("text", letter))).toEqual(["start", "start", "later", "later"]);
  expect([..."场厩喂"].map((letter) => when("title", letter))).toEqual(["later", "later", undefined]);
  const code = "喂".codePointAt(0)!;
  expect(slices.filter(({ range }) => range && range[0] <= code && code <= range[1])).toHaveLength(1);
});

test("what tells of a failing network is there before the network is needed for more", () => {
  const text = `showError("断线", 0, "请重试"); askForRestart(byServer ? "维护" : "掉线", why)`;
  const slices = planSlices([{ file: "src/login/flow/login_handler.ts", text }], []);
  const early = (font: string) =>
    slices.filter((slice) => slice.font === font && slice.when === "start").flatMap(({ letters }) => [...letters!]);
  expect(early("text")).toEqual(expect.arrayContaining([..."断线请重试"]));
  expect(early("title")).toEqual(expect.arrayContaining([..."断线维护掉"]));
});

test("what players type has the game's font, too, when it is common", () => {
  const [home, ...others] = planSlices([{ file: "src/social/chat.ts", text: `"说"` }], []).filter(
    ({ font, letters }) => font === "text" && letters?.includes("句"),
  );
  expect([home?.when, others]).toEqual([undefined, []]);
  expect(home!.letters).not.toContain("说");
});

test("the letters of the narrator's first words come with the main screen", () => {
  const slices = JSON.parse(readFileSync(join(import.meta.dirname, "../../build/assets/fonts/fonts.json"), "utf8")) as FontSlice[];
  const early = slices.filter(({ font, when }) => font === "text" && when && when !== "later").map(({ letters }) => letters);
  expect([...serverTable("info_dialog_guide")[1]!.desc].filter((letter) => !early.join("").includes(letter))).toEqual([]);
});

test("the names of generals, horses and treasures come in a slice or two, before they are needed", () => {
  const slices = JSON.parse(readFileSync(join(import.meta.dirname, "../../build/assets/fonts/fonts.json"), "utf8")) as FontSlice[];
  const known = slices.filter(({ font, when }) => font === "title" && when).flatMap(({ letters }) => [...letters!]);
  const names = (["info_generals", "info_horse", "info_treasure"] as const).flatMap((name) =>
    Object.values(serverTable(name)).map((row) => row.name),
  );
  expect(names.filter((name) => [...name].some((letter) => !known.includes(letter)))).toEqual([]);
});

test("the brush font writes every name that can head a screen", () => {
  const letters = glyphsIn(readFileSync(fontFiles.title));
  const names = (["info_generals", "info_horse", "info_treasure", "info_zhanfa_zhanfa", "info_pve_chapter"] as const).flatMap((name) =>
    Object.values(serverTable(name)).map((row) => row.name),
  );
  const lacking = names.filter((name) => [...name].some((letter) => !letters.has(letter.codePointAt(0)!) && !composed[letter]));
  const advice =
    "Compose what is missing in content/fonts/composed.ts; a font editor, or a dump by ttx, shows a letter's outlines in their order";
  expect([names.length > 200, lacking], advice).toEqual([true, []]);
});

/*
 * Checks which offer the presets take when both slots are full, by comparing the held list, which
 * is changed in place, with the one expected.
 */
import { expect, test } from "vitest";
import { AdditionType } from "#pve/pavilion/pavilion_const";
import { addition, keepByPresets } from "./additions";

const { All, Bow, Sword } = AdditionType;
const [ATTACK, DODGE] = ["WJSX1002", "WJSX1008"];
const raisable = addition(DODGE, Sword, 3, 1);
const worst = addition(ATTACK, Sword, 4);

test.each([
  ["one for all classes before a higher one for a single class", [addition(ATTACK, Bow, 5), addition(ATTACK, All, 4)], "", 1],
  ["what is wished for before all others", [addition(ATTACK, All, 5), addition(DODGE, Bow, 1)], DODGE, 1],
])("presets choose %s", (_, offers, wish, chosen) => {
  // In the first case the offer for all classes counts 1,000 * 4 against 1,250 for the Bow.
  const held = [raisable, worst];
  keepByPresets(held, offers, 2, { sets: [1, 2, 3, 4].map(() => ({ attrIds: ["", wish], isSet: wish ? 1 : 0 })) });
  expect(held).toEqual([raisable, offers[chosen]]);
});

test("presets raise what is held rather than replace another by something little better", () => {
  // Replacing the worst gains 1,250 - 1,000 = 250; raising gains the offer's full 750.
  const held = [raisable, worst];
  keepByPresets(held, [addition(ATTACK, Bow, 5), addition(DODGE, Sword, 3)], 2, { sets: [] });
  expect(held).toEqual([addition(DODGE, Sword, 3, 2), worst]);
});

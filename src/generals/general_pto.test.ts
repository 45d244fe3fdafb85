import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { getInt64 } from "#core/text/number_text";
import { Node } from "#engine/scene/node";
import { ItemPto } from "#items/item_pto";
import { useGame } from "#tests/game";
import { ActionEffectEvents } from "./action_effect_events";
import { GeneralPto } from "./general_pto";
import { generalCalls } from "./schema";
import { fillDesc, skillRowOf, skillsOf } from "./skills/skills";
import { starCost } from "./stars/star_rules";
import { roster } from "./tables/roster/roster";
import { expect, test, vi } from "vitest";
import { strengthOf } from "#server/features/generals/strength";

const game = useGame({ player: "veteran" });

const [UNIVERSAL, MACHAO] = [103011, 202006];
const owned = (gTmpId: number) => GeneralPto.getGeneralInfoByTmpId(gTmpId)!;
const isRed = (path: string): boolean => RedDotManager.Instance.isRedDot(path);

test("the star table keeps its telling costs, and passives unlock at the first three stars", () => {
  const costs = (star: number) => [4, 5, 8].map((quality) => starCost(GeneralPto.getGeneralStarTable(star), quality));
  expect([0, 1, 5, 10, 49].map(costs).join(" ")).toBe("80,20,20 160,40,20 480,120,40 1000,220,60 11300,1200,480");
  expect(costs(50)).toEqual([Infinity, Infinity, Infinity]);
  expect(skillsOf(201001).map((skill) => GeneralPto.getSkillInfo(`201001${skill}`)?.lockNum)).toEqual([-1, 1, 2, 3]);
});

test("questions in a row each get their own answer, also after one was lost", async () => {
  const seen: string[] = [];
  const look = (id: number, star: number) =>
    GeneralPto.lookGenInfo(id, star, 10, (gen) => seen.push(`${gen.gTmpId} ${gen.star} ${getInt64(gen.force)}`));
  game.net.lose(generalCalls, "rpc_client_general_property_custom");
  look(MACHAO, 9);
  look(MACHAO, 0);
  look(201001, 5);
  const [first, second] = [vi.fn(), vi.fn()];
  GeneralPto.getGenAttInfo("g1", first);
  GeneralPto.getGenAttInfo("g2", second);
  await game.settle();
  expect(seen).toEqual(["202006 0 72000", "201001 5 48000"]);
  expect([first, second].map(({ mock }) => mock.calls.map(([{ force }]) => force))).toEqual(
    [0, 1].map((i) => [GeneralPto.teamGenerals[i]!.force]),
  );
});

test("answers that name no question go to those who ask, in their order, and then to the last", async () => {
  const seen: unknown[] = [];
  for (const [i, gid] of ["g1", "g2"].entries()) {
    game.net.refuse(generalCalls, "rpc_server_general_property", "rpc_client_general_property", "0", [0, i], { extra: "{}" });
    GeneralPto.getGenAttInfo(gid, ({ force }) => seen.push([gid, ...force]));
  }
  await game.settle();
  // Of a question from before a broken line, which is put again without a word.
  game.net.push(generalCalls, "rpc_client_general_property", "0", [0, 2], { extra: "{}" });
  expect(seen).toEqual([
    ["g1", 0, 0],
    ["g2", 0, 1],
    ["g2", 0, 2],
  ]);
});

test.each([
  ["a red one short of own fragments", 202012, 17, "是否使用18个关羽碎片和102个万能碎片进行升星？"],
  ["a red one without any", 202009, 0, "是否使用20个万能碎片进行升星？"],
  ["an orange one", 202003, 11, "夏侯惇碎片不足,无法升星"],
  ["one at the last star", 202012, 50, "关羽碎片不足,无法升星"],
])("a star-up of %s sends nothing by itself", async (_, id, star, text) => {
  await game.command(`$general ${id} ${star}`);
  await game.command(`$give ${UNIVERSAL} 5000`);
  GeneralPto.generalStarUp(owned(id).gid);
  await game.see(text);
  expect(game.net.sent(generalCalls, "rpc_server_general_up_star")).toEqual([]);
});

test("two star-ups under way each report their own general", async () => {
  await game.command("$give 302009 100");
  await game.command("$give 302012 1000");
  const raised: unknown[] = [];
  EventManager.Instance.on(EventConfig.GENERAL_STAR_END, (gid: string) => raised.push(gid), raised);
  const arrive = game.net.delay(generalCalls, "rpc_client_general_up_star");
  const gids = [202009, 202012].map((id) => owned(id).gid);
  for (const gid of gids) GeneralPto.generalStarUp(gid);
  arrive();
  await game.play(1);
  expect(raised).toEqual(gids);
});

test("star dots follow the own fragments; the change dot tells whether the last to join is better, until he is in the line-up", async () => {
  const paths = [GeneralPto.getGeneralBagKey(2, "g2"), GeneralPto.getGeneralStarKey(2)];
  await game.command(`$give ${UNIVERSAL} 5000`);
  await game.play(1);
  expect(paths.map(isRed)).toEqual([false, false]);
  await game.command("$give 302012 102");
  await game.play(1);
  expect(paths.map(isRed)).toEqual([true, true]);

  GeneralPto.rpc_server_general_set(1, owned(201001).gid);
  await game.command("$general 201006");
  await game.command("$general 201002");
  expect(isRed(GeneralPto.getGeneralChangeKey(1))).toBe(false);
  await game.command("$general 201005");
  expect(isRed(GeneralPto.getGeneralChangeKey(1))).toBe(true);
  GeneralPto.rpc_server_general_set(1, owned(201002).gid);
  await game.play(0.1);
  expect(isRed(GeneralPto.getGeneralChangeKey(1))).toBe(true);
  GeneralPto.rpc_server_general_set(1, owned(201006).gid);
  await game.play(0.1);
  expect(isRed(GeneralPto.getGeneralChangeKey(1))).toBe(false);
});

test("a general among rewards joins once, and comes as fragments after that", async () => {
  const added = vi.fn();
  EventManager.Instance.on(EventConfig.GENERAL_ADD_MISSION, added, GeneralPto);
  await game.command(`$give ${MACHAO} 3`);
  expect(added.mock.calls.map(([id]) => id)).toEqual([MACHAO]);
  expect([owned(MACHAO).star, ItemPto.getItemCounts(MACHAO), ItemPto.getItemCounts(302006)]).toEqual([0, 0, 40]);
});

test("two of a camp raise each other's attributes and power, and nobody else's", async () => {
  const strengths = () => [202012, 202011, 203006].map((id) => strengthOf(game.player, owned(id)));
  const before = strengths();
  GeneralPto.rpc_server_general_set(1, owned(201009).gid);
  await game.settle();
  const after = strengths();
  expect(GeneralPto.getBuffInfo()).toEqual([0, 2, 1, 1]);
  expect(after[0]!.attributes.hp).toBeGreaterThan(before[0]!.attributes.hp);
  expect(after[0]!.attributes.attack).toBe(before[0]!.attributes.attack);
  expect(getInt64(GeneralPto.teamGenerals[1]!.force)).toBeGreaterThan(before[0]!.force);
  expect(after.slice(1)).toEqual(before.slice(1));
});

test("a skill that is shown as several blows says how many", () => {
  for (const { id, name } of roster) {
    const skill = skillsOf(id)[0]!;
    const times = GeneralPto.getSkillTable(skill)!.effectParams?.times;
    const text = fillDesc(skillRowOf(skill, 0)!, GeneralPto.getSkillInfo(id + skill)!.buffArgs[1]!);
    if (times) expect(text, name).toMatch(new RegExp(`>${times}</color>[次箭]`));
  }
});

test("an animation's call tells the recruit screens to show their cards", () => {
  const heard = vi.fn();
  EventManager.Instance.on(EventConfig.RECRUIT_ANIMATION_EVENT, heard, GeneralPto);
  new Node().addComponent(ActionEffectEvents).onShowCard();
  expect(heard).toHaveBeenCalledOnce();
});

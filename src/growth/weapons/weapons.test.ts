/*
 * Tests weapons, refining and reforging through `MagicalPto`. The first three tests each enter as
 * a player of their own and exchange messages with the server, where `eventsOf` advances the game
 * after an action and returns the weapon events that followed. The last two hand rolls and values
 * straight to the client's calculations.
 */
import { expect, test, vi } from "vitest";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ItemId, ItemPto } from "#items/item_pto";
import { GameForcePto } from "#player/power/game_force_pto";
import { take } from "#server/features/items/items";
import { useGame } from "#tests/game";
import { MagicalPto } from "./magical_pto";

const game = useGame({ server: true });
const ingots = (): number => ItemPto.getItemCounts(ItemId.yuanbao);

/** The events that a request or a message brings, of those about weapons. */
function eventsOf(act: () => unknown): string[] {
  // The spy still passes each call on, so the real listeners run while the events are recorded.
  const emit = vi.spyOn(EventManager.Instance, "emit");
  act();
  game.step();
  // A line is the event's name and its arguments, joined by spaces, as in "magical_add_mission
  // 241001".
  const heard = emit.mock.calls.map((call) => call.join(" ")).filter((line) => /^(sell_)?magical_|^box_/.test(line));
  emit.mockRestore();
  return heard;
}

function refine(fightType: number, steps: number): void {
  // Each step is sent and the game advanced before the next, because the next one builds on the
  // step reached.
  for (let i = 0; i < steps; i++) eventsOf(() => MagicalPto.stepUp(fightType));
}

test("missions hear of every weapon that comes, and once of one that goes", () => {
  game.enter("sword");
  const push = (name: string, ...values: unknown[]) => eventsOf(() => game.server.control.push("sword", name, ...values));
  // A copy under the `sbid` of a weapon already held, with another grade: adding it has to replace
  // the held one.
  const weapon = { ...MagicalPto.getMagicalById(MagicalPto.atkSbs[0]!)!, grade: 77 };
  expect(push("rpc_client_magical_add", weapon)).toEqual(["magical_add_mission 241001"]);
  expect(MagicalPto.getMagicalById(weapon.sbid)?.grade).toBe(77);
  expect(push("rpc_client_magical_delete", weapon.sbid)).toEqual(["box_sell_success_mission SB", "sell_magical_mission"]);
  // The weapon is already gone, so a second delete stays silent.
  expect(push("rpc_client_magical_delete", weapon.sbid)).toEqual([]);
  expect(push("rpc_client_magical_extra_gain", "", "")).toEqual([EventConfig.BOX_ITEM_UPDATE]);
});

test("refining costs and raises the power up to the last step; an achievement waits for the slowest class", () => {
  game.enter("refine");
  const [held, power] = [ingots(), GameForcePto.total];
  refine(1, 5);
  // Five steps at 100 each make 500; from step 5, the last, `stepUp` returns false.
  expect([MagicalPto.rfSteps, held - ingots(), MagicalPto.stepUp(1)]).toEqual([[5, 0, 0, 0], 500, false]);
  expect(GameForcePto.total).toBeGreaterThan(power);

  const activate = () => eventsOf(() => MagicalPto.rpc_server_magical_refine_achievement_act(1));
  refine(2, 3);
  refine(3, 2);
  // The fourth class is still at 0, so the lowest step is 0 and the activation brings no event.
  expect([MagicalPto.achLv, activate()]).toEqual([0, []]);
  refine(4, 4);
  // Steps 5, 3, 2 and 4 give 2, enough for achievement 1. Entries are evaluated from left to
  // right, so the second activation meets one already done and `achIds` is read after both.
  expect([MagicalPto.achLv, activate(), activate(), MagicalPto.achIds]).toEqual([2, [EventConfig.MAGICAL_CJ_UPDATE], [], [1]]);

  // Class 3 stands at step 2, where the next step costs 200 + 2 = 202; with 201 left the request
  // must not even be sent.
  take(game.server.playerOf("refine"), { [ItemId.jinBi]: ItemPto.getItemCounts(ItemId.jinBi) - 201 });
  game.step();
  const sent = vi.spyOn(MagicalPto, "rpc_server_magical_refine_upstep");
  MagicalPto.stepUp(3);
  expect([sent.mock.calls, game.text()]).toEqual([[], ""]);
});

test("a roll needs an open slot, waits alone, and is accepted or discarded", () => {
  const { MAGICAL_ATTR_CHANGE: CHANGE, MAGICAL_ATTR_EQUIP: EQUIP } = EventConfig;
  const draw = (slot: number) => eventsOf(() => MagicalPto.rpc_server_magical_xilian_draw(4, slot));
  // Sorted, so that the order of the two events does not matter.
  const accept = (slot: number) => eventsOf(() => MagicalPto.rpc_server_magical_xilian_swap(4, slot)).toSorted();
  game.enter("reforge");
  refine(4, 5);
  const held = ingots();
  // At step 5 class 4 has slot 1 open, while slot 2 needs step 6. The second draw for slot 1 is
  // refused because a roll already waits, so 100 is paid once.
  expect([draw(2), draw(1), draw(1), held - ingots()]).toEqual([[], [CHANGE], [], 100]);
  const { prop } = MagicalPto.getXlOpen(4)!;
  expect([accept(2), accept(1), accept(1)]).toEqual([[], [CHANGE, EQUIP], []]);
  draw(1);
  expect(eventsOf(() => MagicalPto.rpc_server_magical_xilian_delete(4, 1))).toEqual([CHANGE]);
  // Discarding the second roll leaves the accepted one in its slot, and slot 0 says that nothing
  // waits.
  expect([MagicalPto.getXl(4)![0], MagicalPto.getXlOpen(4)!.slot]).toEqual([prop, 0]);

  MagicalPto.rpc_client_magical_xilian_prop_list([]);
  MagicalPto.rpc_client_magical_xilian_open_list([]);
  expect([MagicalPto.getXl(4), MagicalPto.getXlOpen(4), MagicalPto.getBuffNum(4, 1)]).toEqual([undefined, undefined, 0]);
});

test("a prefix gives its bonus for exactly two, four or six rolls", () => {
  // The empty roll and WJSX1001, which belongs to prefix 4, must not count towards prefix 1, the
  // family of WJSX1002.
  const rolls = (count: number) => ["", "WJSX1001", ...Array<string>(count).fill("WJSX1002")].map((id) => ({ id, val: 100 }));
  expect([0, 1, 2, 3, 4, 5, 6].map((count) => MagicalPto.getBuffNum(1, 1, rolls(count)))).toEqual([0, 0, 500, 0, 1000, 0, 2000]);
  MagicalPto.rpc_client_magical_xilian_update_prop({ fightType: 2, props: rolls(2) });
  expect([MagicalPto.getBuffArr(2), MagicalPto.getBuffNum(2, 1)]).toEqual([{ 1: 2, 4: 1 }, 500]);
});

test("a roll has the colour of its band, both ends included, and is green outside them", () => {
  // WJSX1001 has bands 100 wide: 100 to 200 is colour 2, 201 to 300 colour 3, and 501 to 600
  // colour 8. 601 lies outside and falls back to 2.
  expect([200, 201, 300, 600, 601].map((value) => MagicalPto.getAttrColor("WJSX1001", value))).toEqual([2, 3, 3, 8, 2]);
});

/*
 * Plays the red packets through the real screens and the test server: opening until none is left,
 * a refused opening, the daily limit, and the packets that recharges bring. The tests read
 * LegionPto for the waiting list and the screen for what the player sees.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { itemCalls } from "#items/schema";
import { deliverPurchase } from "#server/deliveries";
import { serverTable } from "#server/tables";
import { personOf } from "#server/world/people";
import { useGame } from "#tests/game";
import { isLit } from "#tests/shopping";
import { LegionPto } from "../legion_pto";
import { legionPerkCalls } from "../perks/schema";

/**
 * The tests rely on this player starting with two waiting packets and ten openings for the day.
 */
const game = useGame({ player: "veteran" });
const [OPEN, RESULT] = ["legion_redpacket_open_view", "legion_redpacket_result_view"];

/**
 * Taps the names in turn and lets the game run for 0.6 after each, so that the answer and the next
 * screen are there before the following tap.
 */
async function press(...names: string[]): Promise<void> {
  for (const name of names) {
    game.tap(name);
    await game.play(0.6);
  }
}

test("packet after packet is opened, each with its giver, until none is left", async () => {
  const [first, second] = LegionPto.packIdList!;
  await game.open(ViewConfig.LEGION_RED_PACKET);
  await press("btnOpen");
  expect([game.text(`${RESULT}/lblPlayerName`), !!game.find("imgSucceed"), game.find("imgFail")]).toEqual([
    `${first!.name}的红包`,
    true,
    null,
  ]);
  expect(game.net.received(itemCalls, "rpc_client_item_tips").at(-1)![0]).toBe("lr.open");
  await press("btnThanks");
  // One of the ten openings is used, and btnThanks has led on to the second packet.
  expect(game.text(OPEN)).toContain(`${second!.name}的红包\n今日可开启红包：9`);
  // The second btnThanks finds no packet left and opens nothing, so the last btnOpen is the one on
  // the LEGION_RED_PACKET screen still open beneath.
  await press("btnOpen", "btnThanks", "btnOpen");
  expect([game.find(OPEN), game.find(RESULT), isLit(RedDotConfig.LEGION_RED_PACKET)]).toEqual([null, null, false]);
  // That last press shows the toast and sends nothing: only the ids 1 and 2 went out.
  expect([game.toasts.at(-1), game.net.sent(legionPerkCalls, "rpc_server_legion_redpack_draw")]).toEqual(["没有可领取的红包", [[1], [2]]]);
});

test("a failed opening drops the packet and shows it empty; one that was gone already has no giver", async () => {
  const [first, second] = LegionPto.packIdList!;
  // The draw request is answered with result 0, which makes LegionPto drop the packet and show it
  // as empty.
  game.net.refuse(legionPerkCalls, "rpc_server_legion_redpack_draw", "rpc_client_legion_redpack_draw", first!.packId, 0);
  await press("btnLegionRedPacket");
  expect([game.text("lblPlayerName"), !!game.find("imgFail"), LegionPto.packIdList]).toEqual([`${first!.name}的红包`, true, [second]]);
  await press("imgHead");
  await game.see(`ID: ${first!.uid}`);
  await game.toMain();
  // The same id comes a second time. It is no longer in the list, so the list stays as it is and
  // the result screen gets no giver.
  game.net.push(legionPerkCalls, "rpc_client_legion_redpack_draw", first!.packId, 0);
  await game.until(() => game.find("imgFail"));
  expect([game.find("lblPlayerName"), game.find("imgHead"), LegionPto.packIdList]).toEqual([null, null, [second]]);
});

test("once the day's packets are opened, those that wait light no dot and lead nowhere, until the next day", async () => {
  await game.command("$redpack 10");
  // The two packets at the start and ten more make twelve; ten are opened and two remain. The ids
  // come from a copy made before the first draw, as the list changes during the loop.
  for (const { packId } of LegionPto.packIdList!.slice(0, 10)) {
    LegionPto.rpc_server_legion_redpack_draw(packId);
    await game.play(0.3);
  }
  await press("btnThanks");
  // A function, because the dot, the button and the number of waiting packets are read again after
  // the jump to the next day.
  const signs = () => [isLit(RedDotConfig.LEGION_RED_PACKET), !!game.find("btnLegionRedPacket"), LegionPto.packIdList!.length];
  expect([game.find(OPEN), signs()]).toEqual([null, [false, false, 2]]);
  await game.jump({ days: 1 });
  expect(signs()).toEqual([true, true, 2]);
});

test("each hundred yuan that a member recharges bring everybody a packet", async () => {
  const { player } = game.other();
  const [product] = Object.entries(serverTable("info_ios_iap")).find(([, { CNY }]) => CNY === 68)!;
  const givers: number[] = [];
  // Three purchases of 68 add up to 68, 136 and 204, which pass no hundred, then one, then two.
  // The remainder carries over from one purchase to the next.
  for (let i = 0; i < 3; i++) {
    deliverPurchase(player, product, {});
    await game.play(0.1);
    // Counted by the giver's name, since packets from other members already wait in the list.
    givers.push(LegionPto.packIdList!.filter(({ name }) => name === personOf(player).name).length);
  }
  expect(givers).toEqual([0, 1, 2]);
});

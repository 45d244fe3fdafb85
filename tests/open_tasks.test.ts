import { expect, test } from "vitest";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { Mission_Type } from "#missions/mission_const";
import type { MissionRow } from "#missions/tables/mission";
import missions from "#server/features/missions/missions";
import { rowOf } from "#server/features/missions/rules";
import { serverTable } from "#server/tables";
import { EVENT_NAMES, EVENTS } from "#server/world/events";
import { useGame } from "./game";

const game = useGame({ player: "newcomer" });

/** Main tasks a level, as the main line asks for them. */
const PACE = 5;
const locks = Object.values(serverTable("info_lock_lv"));
const inOrder = (values: (number | undefined)[]): number[] =>
  [...new Set(values)].filter((value): value is number => !!value && value < 9999).sort((a, b) => a - b);
/** The places of the main line, and the server's days, at which something opens. */
const places = inOrder(locks.flatMap(({ unlockMission, unlockCondition }) => [unlockMission, unlockCondition && unlockCondition * PACE]));
const days = inOrder(locks.map(({ unlockWorldDay }) => unlockWorldDay));

/** Where a deed is done; a row without a button has the way of another that asks for the same. */
const deedOf = ({ template, extraData }: MissionRow): string => `${template} ${extraData?.type}`;
const ways = new Map(Object.values(serverTable("info_mission")).flatMap((row) => (row.jumpId ? [[deedOf(row), row.jumpId]] : [])));

async function comeTo(place: number): Promise<void> {
  await game.command(`$level ${Math.ceil(place / PACE)}`);
  await game.command(`$mission ${place}`);
}

async function waitFor(day: number): Promise<void> {
  await game.jump({ days: day - game.player.worldDay });
  for (const event of EVENT_NAMES) if ("open" in EVENTS[event].phases) game.server.setPhase(event, "open" as never);
}

test.each([
  ["who is ahead of the days", [...places.map((place) => () => comeTo(place)), ...days.map((day) => () => waitFor(day))]],
  ["who begins on an old server", [() => waitFor(days.at(-1)!), ...places.map((place) => () => comeTo(place))]],
])("no task is handed to somebody for whom its deed is closed, and each comes when that opens: %s", async (_, stops) => {
  await waitFor(1);
  await game.command("$legion join");
  const tried = new Set<string>();
  const faults: string[] = [];
  for (const stop of [() => {}, ...stops]) {
    await stop();
    await game.toMain();
    for (const { id } of [...game.player.of(missions).records.values()]) {
      const row = rowOf(id);
      const way = ways.get(deedOf(row));
      if (row.type === Mission_Type.MAIN_TASK || !way || tried.has(deedOf(row))) continue;
      tried.add(deedOf(row));
      game.toasts.length = 0;
      JumpViewUtils.gotoView(way);
      await game.play(0.1);
      if (game.toasts.some((toast) => toast.endsWith("开启")))
        faults.push(`${id} ${row.description}, ${game.player.of(missions).mainIndex}: ${game.toasts}`);
      await game.toMain();
    }
  }
  expect([faults, [...game.player.of(missions).waiting]]).toEqual([[], []]);
});

import { beforeEach, expect, test } from "vitest";
import { MONDAY_NOON, useServer } from "#tests/server";
import { feature } from "../feature";
import { EVENT_NAMES, EVENTS, type TimedEvent } from "./events";
import { DAY, HOUR, WEEK } from "./time";

let told: string[];
beforeEach(() => void (told = []));

const diary = feature({
  name: "diary",
  calls: [],
  handlers: {},
  state: (): string[] => [],
  events: ["dungeon"],
  newDay: (state, _, days) => void state.push(`${days} days`),
  newWeek: (state) => void state.push("week"),
  newPhase: (state, _, { edition, phase }) => void state.push(`${edition} ${phase}`),
  onEnter: ({ player }) => void player.of(diary),
  onPhase: ({ player }, { phase }) => void told.push(`${player.account} ${phase}`),
  onClose: ({ player }) => void told.push(`${player.account} left`),
});
const world = useServer(diary);

test("every event is on its first day when the server starts, unless it waits for its turn, and then really ends", () => {
  const { calendar } = world.server;
  for (const event of EVENT_NAMES) {
    const { later = 0 }: TimedEvent = EVENTS[event];
    const startTs = MONDAY_NOON - 12 * HOUR + later * DAY;
    expect(calendar.run(event), event).toMatchObject({ isOpen: !later, edition: 1, dayNo: later ? 0 : 1, startTs });
    expect(Object.values(EVENTS[event].phases).reduce((sum, seconds) => sum + seconds) % DAY, event).toBe(0);
  }
  const { endTs } = calendar.run("dig");
  world.server.forward(endTs - MONDAY_NOON - 1);
  expect(calendar.run("dig")).toMatchObject({ phase: "open", dayNo: 4, endTs });
  world.server.forward(1);
  expect(calendar.run("dig")).toMatchObject({ phase: "over", isOpen: false, endTs });
});

test("a jump resets absent players too and skips no phase; those in the game hear only how things stand now", () => {
  const [here, away] = [world.enter("liu"), world.enter("cao")];
  away.line.close();
  world.server.forget(away.line);
  here.heard.length = 0;
  world.server.forward(10 * DAY);
  for (const { player } of [here, away])
    expect(player.of(diary)).toEqual(["10 days", "week", "1 play", "1 reward", "1 over", "2 before", "2 team"]);
  expect(told).toEqual(["cao left", "liu team"]);
  expect(here.heard.filter(([name]) => !/fight_alien|mission|mail|daily_reward|legion|common_tips/.test(name)).slice(0, 2)).toEqual([
    ["rpc_client_heartbeat", MONDAY_NOON + 10 * DAY],
    ["rpc_client_reserve_cross_day", 0, '{"worldDay":22}'],
  ]);
  expect([here.player.awayFor, away.player.awayFor]).toEqual([0, 10 * DAY]);
});

test("a phase that is set runs its time; an earlier one is the next edition's", () => {
  const { server } = world;
  const { player, last } = world.enter("liu");
  server.control.command("liu", "phase dungeon reward");
  server.control.command("liu", "phase dungeon team");
  expect(player.of(diary)).toEqual(["1 play", "1 reward", "1 over", "2 before", "2 team"]);
  expect(told).toEqual(["liu reward", "liu team"]);

  server.setPhase("contest", "pairing2");
  server.forward(2 * HOUR - 1);
  expect(server.calendar.run("contest").phase).toBe("pairing2");
  server.forward(1);
  expect(server.calendar.run("contest").phase).toBe("fight2");

  server.setPhase("dig", "before");
  expect(last("rpc_client_thorns_time")).toEqual([{ startTs: MONDAY_NOON + 12 * HOUR, endTs: MONDAY_NOON + 4.5 * DAY, dayNo: 0 }]);
  expect(last("rpc_client_prediction_info")[1]).toContainEqual({ id: 1012, startDay: 13, endDay: 16 });
});

test.each([
  ["time 23:54 7", 6 * DAY + 11.9 * HOUR],
  ["time 10:00", 22 * HOUR],
  ["time 11 1", WEEK - HOUR],
  ["time 12:00 1", 0],
  ["hour 3", 3 * HOUR],
  ["day", DAY],
])("$%s moves the clock forward, and what was due runs once", (command, seconds) => {
  world.server.after(HOUR, () => told.push("due"));
  world.server.control.command("liu", command);
  expect([world.server.now() - MONDAY_NOON, told]).toEqual([Math.round(seconds), seconds ? ["due"] : []]);
});

test("every row of the console's list runs, and nonsense changes nothing", () => {
  const { ask, last } = world.enter("liu");
  for (const text of ["time 24:00", "time 1 8", "day -1", "hour 1e9", "level 0", "phase dig", "phase x open", "constructor", "give 1"]) {
    ask("rpc_server_execute", text);
    expect([text, last("rpc_client_execute_result")[0], world.server.now()]).toEqual([text, 0, MONDAY_NOON]);
  }
  ask("rpc_server_test_cmd_info");
  const [rows] = last("rpc_client_test_cmd_info") as [{ cmd: string }[]];
  expect(rows.map(({ cmd }) => cmd)).toContain("$phase+brawl+settle");
  // A room's own rows may need what only its screens bring about.
  for (const { cmd } of rows.filter((row) => /^\$(give|level|mission|open|hour|day|time|board|phase)\b/.test(row.cmd))) {
    ask("rpc_server_execute", cmd.slice(1).replaceAll("+", " "));
    expect([cmd, ...last("rpc_client_execute_result")]).toEqual([cmd, 1, ""]);
  }
});

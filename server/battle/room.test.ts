/*
 * Plays whole fights through a real `GameServer`, from the order to the settlement, with only the
 * clock and chance replaced. `order` starts a fight for one player, `connect` or `attack` opens
 * the battle's line with the data announced on the game's line, and `pass` moves the time so that
 * frames and timeouts fall due. The checks then read what both lines heard and what `settle` put
 * into `outcomes`. A login needs an announcement before it, and drops need a started fight.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { BattleCmd, BattleFightEndReason as Reason, BattleType } from "#battle/battle_const";
import type { Commands } from "#battle/commands";
import type { BattleResult } from "#battle/schema";
import { setTimeSource } from "#engine/time/time";
import { ItemId } from "#items/item_const";
import { OtherPlayer } from "#tests/playing/other_player";
import { type Message, readFrame, valuesOf } from "#tests/playing/wiretap";
import { countOf } from "../features/items/items";
import { GameServer } from "../game_server";
import { loadGameServer } from "../load";
import { Fight } from "./fight";
import { sampleFight } from "./samples";
import { armyOf, type FightOrder, isFighting, type Outcome, startFight } from "./start_fight";

let loaded: GameServer;
let server: GameServer;
let liu: OtherPlayer;
/**
 * Milliseconds on the tests' own clock. It is not set back between tests, so a new server begins
 * where the last one stopped and only differences count.
 */
let elapsed = 0;
let outcomes: Outcome[];

beforeAll(async () => {
  setTimeSource({ now: () => Date.UTC(2026, 0, 5, 4) + elapsed, elapsed: () => elapsed, random: () => 0.5 });
  loaded = await loadGameServer();
});
afterAll(() => setTimeSource());
beforeEach(() => {
  // Brings back `Fight.prototype.step` and `console.error`, which some tests replace; otherwise
  // each fight after them would fail.
  vi.restoreAllMocks();
  // Loading is done once, but rooms are kept by server, so a new one keeps the fights of earlier
  // tests out.
  server = new GameServer(loaded.schema, loaded.features);
  liu = new OtherPlayer(server, "liu", "veteran");
  outcomes = [];
});

/** In steps that no frame's length divides. */
function pass(seconds: number): void {
  // The last step is cut short to land exactly on the end: `pass(0.1)` goes 37, 74, 100. Otherwise
  // a frame due at the very end would be missing from the counts.
  for (const end = elapsed + seconds * 1000; elapsed < end; server.step()) elapsed = Math.min(end, elapsed + 37);
}

/**
 * `more` is spread last and may replace anything, `settle` included; a test that does so finds
 * `outcomes` empty.
 */
function order(type = BattleType.PvPSiege, more: Partial<FightOrder> = {}, strength?: number): void {
  const sample = sampleFight(type, armyOf(liu.player), { seed: 3, strength });
  const settle = (outcome: Outcome) => {
    outcomes.push(outcome);
    return { rewards: { [ItemId.jinBi]: 70, [ItemId.zhangong]: -10 }, ext: { totalDamage: outcome.damage } };
  };
  startFight(liu.player, { ...sample, settle, ...more });
}

const told = (messages: Message[], name: string) => valuesOf(messages, name) as unknown[][];
const heard = (): string[] => liu.messages.map(({ name }) => name.replace("rpc_client_", "")).filter((name) => name.includes("fight"));
const results = () => told(liu.messages, "rpc_client_sfight_user_fight_result") as [BattleResult, Reason, string][];

/** The client's end of the battle's line. */
function connect(wrong: object = {}, path = "/battle") {
  // The latest announcement counts, so after a second `order` this leads to the new room.
  const [, roomId, pwd] = told(liu.messages, "rpc_client_send_fight_info").at(-1)!;
  const messages: Message[] = [];
  const line = server.open(path, { send: (bytes) => messages.push(readFrame(server, bytes)), close() {} });
  // `wrong` is spread over the right data, so that a test can spoil one value and leave the others
  // valid.
  server.handle(line, "rpc_server_fightd_login", [{ uid: liu.player.uid, roomId, pwd, ...wrong }]);
  return {
    line,
    names: () => messages.map(({ name }) => name.replace("rpc_client_", "")),
    say: (what: string, ...values: unknown[]) => server.handle(line, `rpc_server_sfight_user_${what}`, values),
    frames: () => told(messages, "rpc_client_sfight_user_frame").map(([, text]) => JSON.parse(text as string) as Commands),
    messages,
  };
}

/** Logs in, starts and drops everything. */
function attack(): ReturnType<typeof connect> {
  const room = connect();
  room.say("start_fight");
  const { generals, soldiers } = armyOf(liu.player);
  // `Room.drop` ignores what comes before the start, hence the order here. Each kind of soldier
  // begins again at column 5, while the generals stand four columns apart: 5, 9, 13.
  for (const { sid, cnt } of soldiers) for (let i = 0; i < cnt; i++) room.say("assign_soldier", sid, [5 + i, 8]);
  for (const [i, { gid }] of generals.entries()) room.say("assign_general", gid, [5 + 4 * i, 4]);
  return room;
}

test("a fight is announced, played ten frames a second, and its result comes last, a second after the decision", () => {
  const coins = countOf(liu.player, ItemId.jinBi);
  order();
  expect(heard()).toEqual(["sfight_loading", "send_fight_info", "fight_plunder"]);
  const room = attack();
  expect(room.names()).toEqual(["fightd_login_return", "sfight_user_auth", "sfight_user_init_fight"]);
  pass(10);
  // The first frame is due 100 ms after the start, so ten seconds hold exactly the frames 1 to
  // 100.
  expect(told(room.messages, "rpc_client_sfight_user_frame").map(([frame]) => frame)).toEqual(Array.from({ length: 100 }, (_, i) => i + 1));
  pass(130);
  // The distance from the deciding frame to the last one is the room's `TRAILING_FRAMES`.
  expect(room.frames().length - 1 - room.frames().findIndex((frame) => frame[BattleCmd.BattleEnd])).toBe(10);
  expect(heard().slice(3)).toEqual(["sfight_fight_reward", "sfight_user_fight_result"]);
  expect(results()).toEqual([
    [{ battleType: 1, star: 3, percent: 100, starInfoList: [1, 1, 1] }, 0, JSON.stringify({ totalDamage: outcomes[0]!.damage })],
  ]);
  expect(told(liu.messages, "rpc_client_sfight_fight_reward")[0]![0]).toContainEqual({ id: ItemId.zhangong, amount: -10 });
  expect(countOf(liu.player, ItemId.jinBi)).toBe(coins + 70);
  expect(server.linesOf("liu")).toContain(room.line);
});

test("after a pause of the server the result still keeps a second's distance from the decision", () => {
  order();
  const room = attack();
  // The clock jumps in one go, so a single step has to send all overdue frames up to the decision.
  // The trailing ones are then counted from the present: the tenth is due after 1000 ms, within
  // the 1.1 seconds below.
  elapsed += 200_000;
  server.step();
  expect(room.frames().at(-1)).toHaveProperty(`${BattleCmd.BattleEnd}`);
  expect(results()).toHaveLength(0);
  pass(1.1);
  expect(results()).toHaveLength(1);
});

test("quick doubles the pace until it is taken back", () => {
  order();
  const room = connect();
  room.say("quick");
  room.say("start_fight");
  // A repeated start must not begin a second chain of frames, which would spoil the count.
  room.say("start_fight");
  pass(5);
  expect(room.frames()).toHaveLength(100);
  room.say("unquick");
  pass(5);
  // Frames come every 50 ms at first, 100 of them in five seconds. The next is already set for
  // 5050 ms, and from there they come every 100 ms up to 9950, which makes 50 more.
  expect(room.frames()).toHaveLength(150);
});

// A numeric enum lists its names among its values too, so only the numbers are kept.
test.each(Object.values(BattleType).filter((type) => typeof type === "number"))("type %i ends in time and is settled once", (type) => {
  order(type);
  const room = attack();
  expect(room.names().includes("sfight_user_dw_attack_info")).toBe(type === BattleType.DefensePavilion);
  pass(125);
  // The fight is settled by now. Neither the retreat, nor the lost line, nor a timer left over may
  // settle it again.
  room.say("retreat");
  room.line.close();
  pass(200);
  expect(outcomes.map(({ reason }) => reason)).toEqual([Reason.END_FIGHT_REASON_NORMAL]);
  expect(results()).toHaveLength(1);
});

/**
 * What happens, the reason it must give, and the steps that bring it about after the order.
 */
const endings: [string, Reason, () => unknown][] = [
  ["nobody logs in", Reason.END_FIGHT_REASON_NOT_AUTH_TIMEOUT, () => pass(30)],
  ["the player leaves the game before the login", Reason.END_FIGHT_REASON_NOT_AUTH_LOGOUT, () => liu.leave()],
  ["the map never loads", Reason.END_FIGHT_REASON_NOT_START_CORRUPT, () => [connect(), pass(180)]],
  ["the line is lost before the start", Reason.END_FIGHT_REASON_NOT_START_LOGOUT, () => connect().line.close()],
  ["the line is lost in the fight", Reason.END_FIGHT_REASON_VISIT_RETREAT, () => attack().line.close()],
  ["the player retreats", Reason.END_FIGHT_REASON_VISIT_RETREAT, () => attack().say("retreat")],
  [
    "the simulation fails",
    Reason.END_FIGHT_REASON_ERROR,
    () => {
      // `Room.play` ends the fight and then throws the error on, so the log is silenced.
      vi.spyOn(console, "error").mockImplementation(() => {});
      vi.spyOn(Fight.prototype, "step").mockImplementation(() => {
        throw new Error("on purpose");
      });
      attack();
      pass(1);
    },
  ],
];

test.each(endings)("when %s, the reason is %i", (_, reason, happen) => {
  order();
  happen();
  expect(isFighting(liu.player)).toBe(false);
  // Longer than the login and loading times together, so a timer that was not cancelled would show
  // up as a second outcome.
  pass(400);
  expect(outcomes).toMatchObject([{ reason, stars: 0 }]);
  expect(results().map(([, given]) => given)).toEqual(reason === Reason.END_FIGHT_REASON_NOT_AUTH_LOGOUT ? [] : [reason]);
});

test("a fight that can't be set up is settled too, so that its mode can give the cost back", () => {
  // `more` takes the defender's generals away. The caller gets the error, and `settle` is called
  // all the same.
  expect(() => order(BattleType.PvPMatch, { defence: { ...armyOf(liu.player), generals: [] } })).toThrow("somebody on each side");
  expect(outcomes).toMatchObject([{ reason: Reason.END_FIGHT_REASON_INIT_FAILED }]);
  expect(isFighting(liu.player)).toBe(false);
});

test("a retreat in the second after the decision changes nothing, and one from a city that is held earns nothing", () => {
  order();
  const room = attack();
  // One frame's length at a time, so that the loop stops on the deciding frame, before the ten
  // trailing ones have gone out.
  while (!room.frames().at(-1)?.[BattleCmd.BattleEnd]) pass(0.1);
  room.say("retreat");
  order(BattleType.DefensePavilion);
  const held = attack();
  pass(5);
  held.say("retreat");
  expect(outcomes).toMatchObject([
    { reason: Reason.END_FIGHT_REASON_NORMAL, stars: 3 },
    { reason: Reason.END_FIGHT_REASON_VISIT_RETREAT, stars: 0 },
  ]);
});

test.each([
  ["a wrong password", { pwd: "guess" }, "/battle"],
  ["another's uid", { uid: 5 }, "/battle"],
  ["another room", { roomId: 99 }, "/battle"],
  ["the game's line", {}, "/game"],
])("a login with %s is refused and moves nothing", (_, wrong, path) => {
  order();
  const intruder = connect(wrong, path);
  intruder.say("retreat");
  intruder.line.close();
  expect(intruder.messages).toMatchObject([{ name: "rpc_client_fightd_login_return", values: [{ result: -1 }] }]);
  // The refused line has left the room free, so the right login still gets in. The one after it is
  // just as right but finds the room taken, and hears only the refusal.
  expect(connect().names()).toContain("sfight_user_init_fight");
  expect(connect().names()).toEqual(["fightd_login_return"]);
  expect(outcomes).toEqual([]);
});

test("a second fight settles the first without a result that would end the new one", () => {
  order();
  const first = attack();
  order();
  // The old line closes after the new fight has begun, and must not touch the new room.
  first.line.close();
  expect(outcomes).toHaveLength(1);
  expect(results()).toEqual([]);
  expect(isFighting(liu.player)).toBe(true);
});

test("a player who never got into the room needn't wait for it to close", () => {
  order();
  expect(isFighting(liu.player)).toBe(true);
  // One second more than `ON_THE_WAY`. The room itself stays open for its full 30 seconds.
  pass(4);
  expect(isFighting(liu.player)).toBe(false);
});

test("the result comes even when the mode fails to settle", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  order(BattleType.Mine, {
    settle() {
      throw new Error("on purpose");
    },
  });
  attack().say("retreat");
  expect(results()).toHaveLength(1);
});

// Against half the force a skipped fight is won with three stars. Against three times the force
// some types accept the defeat at once, while others fall back to an ordinary announced fight and
// settle nothing yet.
test.each([
  [BattleType.PvPMatch, 0.5, true],
  [BattleType.PvPMatch, 3, false],
  [BattleType.Mine, 3, false],
  [BattleType.Trial, 3, false],
  [BattleType.Maneuver, 3, true],
  [BattleType.LegionBrawl, 3, true],
])("a skipped fight of type %i against %f times the force is decided at once: %s", (type, strength, atOnce) => {
  order(type, { skip: true }, strength);
  expect(heard()).toEqual(
    atOnce ? ["sfight_fight_reward", "sfight_user_skip_fight_result"] : ["sfight_loading", "send_fight_info", "fight_plunder"],
  );
  expect(outcomes).toMatchObject(atOnce ? [{ skipped: true, stars: strength < 1 ? 3 : 0 }] : []);
});

test("the console starts a fight against the generals it names, and says what it can't do", () => {
  // `constructor` is inherited by every plain object, so a careless lookup of the word would find
  // something.
  for (const words of ["", "18", "3 quickly", "3 constructor"])
    expect(server.command(liu.player, `fight ${words}`)).toContain("give a type");
  server.control.command("liu", "fight 3 lose 202011 900005");
  expect(told(liu.messages, "rpc_client_send_fight_info")[0]![4]).toMatchObject({ generals: [{ gid: 202011 }, { gid: 900005 }] });
  // Nobody has logged in, but no time has passed either, so the player still counts as on the way.
  expect(server.command(liu.player, "fight 1")).toBe("a fight is going on");
});

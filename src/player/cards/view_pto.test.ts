import { expect, test, vi } from "vitest";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import type { GeneralLookRecord } from "#generals/schema";
import type { MagicalRecord } from "#growth/schema";
import { useGame } from "#tests/game";
import type { ViewedPlayer } from "./schema";
import { ViewPto } from "./view_pto";

const game = useGame();

const parts: Record<string, (uid: number) => void> = {
  card: (uid) => ViewPto.rpc_client_view_info({ uid } as ViewedPlayer),
  generals: (uid) => ViewPto.rpc_client_view_general_info([], [{ gid: `g${uid}` } as GeneralLookRecord], []),
  weapons: (uid) => ViewPto.rpc_client_view_magical_info([], [], [], [{ sbid: `w${uid}` } as MagicalRecord]),
};

interface Answer {
  /** In the order of their coming, a frame apart. */
  parts: string;
  /** Seconds until the first one; the server answers one request after the other. */
  after?: number;
  /** The number on the card, where it is not the one that was asked for. */
  as?: number;
}

let lastUid = 0;

/** Asks for one player for each answer, so many seconds apart. Tells what each request has heard: "card", "generals" and "weapons" of its own. */
function heardOf(answers: Answer[], apart: number): string[] {
  const first = lastUid + 1;
  lastUid += answers.length;
  const wire: (() => void)[] = [];
  vi.spyOn(ViewPto, "rpc_server_view_info").mockImplementation((uid) => {
    const { parts: order, after = 0.1, as = uid } = answers[uid - first]!;
    wire.push(...Array.from({ length: after * 60 }, () => () => {}));
    for (const kind of order.split(" ").filter(Boolean)) wire.push(() => parts[kind]!(kind === "card" ? as : uid));
  });
  const pass = (seconds: number): void => {
    for (let frame = 0; frame < seconds * 60; frame++) {
      wire.shift()?.();
      game.step();
    }
  };
  const heard = answers.map(({ as }, i) => {
    const uid = first + i;
    const said: string[] = [];
    ViewPto.getPlayerScInfo(
      uid,
      5,
      ({ vinfo, gis }) => said.push(vinfo.uid === (as ?? uid) && gis[0]!.gid === `g${uid}` ? "info" : "foreign info"),
      ({ mis }) => said.push(mis[0]!.sbid === `w${uid}` ? "weapons" : "foreign weapons"),
    );
    pass(apart);
    return said;
  });
  pass(8);
  return heard.map((said) => said.toSorted().join(" "));
}

const orders = ["card generals weapons", "generals card weapons", "weapons generals card", "weapons card generals"];

test.each([
  ["", ""],
  ["card", ""],
  ["generals", ""],
  ["generals weapons", ""],
  ["card weapons", "weapons"],
  ["generals card", "info"],
  ["card generals weapons", "info weapons"],
])("nothing of the answer '%s' carries over to the next player, nor takes a part of that one's", (half, expected) => {
  for (const order of orders) {
    // At once, in the middle of the first answer, and later.
    for (const apart of [0, 0.11, 1]) {
      expect(heardOf([{ parts: half }, { parts: order }], apart), `${order}, ${apart} s later`).toEqual([expected, "info weapons"]);
    }
  }
});

test.each(orders)("an answer (%s) that comes when the next player has been asked for is not taken for that one's", (order) => {
  expect(heardOf([{ parts: order, after: 4 }, { parts: "card generals" }], 1)).toEqual(["", "info"]);
});

test("a robot's card may bear another number, and what the server sends later is told again", () => {
  expect(heardOf([{ parts: "card generals", as: 9000 }, { parts: "card generals generals" }], 0)).toEqual(["info", "info info"]);
});

test("a card that was asked for on a broken line comes with the next one", () => {
  heardOf([{ parts: "" }], 0);
  const ask = vi.spyOn(ViewPto, "rpc_server_view_info").mockImplementation(() => {});
  EventManager.Instance.emit(EventConfig.GAME_RECONNECT);
  expect(ask).toHaveBeenLastCalledWith(lastUid, expect.any(String));
  for (let second = 0; second < 30; second++) game.step(1);
});

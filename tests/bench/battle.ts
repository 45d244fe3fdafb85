import { BattleType } from "#battle/battle_const";
import { sampleFight } from "#server/battle/samples";
import { armyOf, isFighting, startFight } from "#server/battle/start_fight";
import type { Player } from "#server/feature";
import type { Measure } from "../../scripts/bench";
import type { PageGame } from "../page";
import { onPhone, pictureMemory } from "../phone_bench";

const [FEW, MANY] = [10, 50];
const SOLDIERS = [101, 102, 104, 106, 107];
const FRAMES = 240;

/** A call of the page's code, as the browser's trace has it; `tdur` is microseconds of the processor. */
interface TracedCall {
  name: string;
  tdur?: number;
  args?: { data?: { functionName?: string } };
}

/**
 * Steps the page in the time that the frames stand for, as the server goes on meanwhile. Gives the most draw calls of a
 * frame, and the mean speed of the replay.
 */
function play(game: PageGame): Promise<{ calls: number; speed: number }> {
  return game.run(async (modules, frames) => {
    const { app } = modules("engine/scene/app");
    const { battlePace } = modules("battle/battle_pace");
    const page = globalThis as unknown as { drawCalls: number };
    const { renderer, step } = app;
    // As text, so that they keep the names by which the trace is searched.
    const [nothing, undrawn] = new Function("run", "return [function nothing() {}, function undrawnFrame() { run(); }]")(() => {
      app.renderer = null;
      step.call(app, 1 / 60);
      app.renderer = renderer;
    });
    let [calls, speed] = [0, 0];
    app.step = () => {};
    const first = performance.now();
    for (let frame = 0; frame < frames; frame++) {
      const wait = Math.max(0, first + (frame * 1000) / 60 - performance.now());
      // The first call wakes the page up; the second tells what the trace itself adds to a call.
      for (const call of [() => {}, nothing, undrawn]) setTimeout(call, wait);
      await new Promise((done) => setTimeout(done, wait));
      page.drawCalls = 0;
      step.call(app, 0);
      calls = Math.max(calls, page.drawCalls);
      speed += 1 / battlePace.timeScale / frames;
    }
    app.step = step;
    return { calls, speed };
  }, FRAMES);
}

/** Also gives the processor's time for all frames without their drawing: unlike the clock's, it leaves the machine's other work out. */
async function watch(game: PageGame): Promise<{ cost: number; calls: number; speed: number }> {
  const browser = game.page.context().browser()!;
  await browser.startTracing(game.page, { categories: ["devtools.timeline"] });
  const played = await play(game);
  const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as { traceEvents: TracedCall[] };
  const timeOf = (functionName: string): number => {
    const calls = traceEvents.filter(({ name, args }) => name === "FunctionCall" && args?.data?.functionName === functionName);
    if (calls.length !== FRAMES) throw new Error(`The trace holds ${calls.length} of ${FRAMES} calls of ${functionName}`);
    return calls.reduce((sum, { tdur = Number.NaN }) => sum + tdur, 0);
  };
  return { ...played, cost: timeOf("undrawnFrame") - timeOf("nothing") };
}

const emit = (game: PageGame, event: string, ...values: unknown[]): Promise<void> =>
  game.run(
    (modules, name, rest) =>
      modules("core/events/event_manager").EventManager.Instance.emit(modules("core/events/event_config").EventConfig[name], ...rest),
    event,
    values,
  );

/** Plays a tower defence with so many soldiers, beside a main screen that runs at the same time, and so under the same load. */
async function wave(game: PageGame, player: Player, idle: PageGame, count: number, speed: 1 | 2) {
  await game.page.evaluate(`localStorage.setItem("battle_speed_up", "${speed - 1}")`);
  const order = sampleFight(BattleType.DefensePavilion, armyOf(player), { seed: 1, strength: 2 });
  const soldiers = SOLDIERS.map((sid) => ({ sid, grade: 40, cnt: count / SOLDIERS.length }));
  startFight(player, { ...order, attack: { ...order.attack, soldiers } });
  const fielded = () => game.run((modules) => modules("battle/objects/battle_object_layer").BattleObjectLayer.ins?.atkSoldiers.size ?? 0);
  await game.until(fielded, count, 90);
  // In the first round the wave is still on its way.
  await Promise.all([play(game), play(idle)]);
  const [battle, main] = await Promise.all([watch(game), watch(idle)]);
  const fighting = await game.run((modules) => modules("battle/objects/battle_object_layer").BattleObjectLayer.ins?.battleStart);
  if (!fighting) throw new Error("The fight ended while it was measured");
  const { textures, copies } = await pictureMemory(game);
  await emit(game, "BATTLE_HANDLE_PULL_OUT");
  await game.until(async () => isFighting(player), false, 30);
  await play(game);
  if (await game.shows("fightLayer")) await emit(game, "BATTLE_EXIT", true, false);
  await game.until(() => game.shows("btnBag"), true, 60);
  await game.toMain();
  return { calls: battle.calls, speed: battle.speed, cost: battle.cost / main.cost, memory: textures + copies };
}

/** What a crowded battle costs. */
export async function bench(): Promise<Measure[]> {
  const { few, many, fast } = await onPhone((idle) =>
    // One page plays all waves: the main screen's code has long been warm, and so is the battle's after the first.
    onPhone(async (game, server) => {
      // A developer's build logs each step and blow, which is dear while the browser is being watched.
      await game.page.evaluate("console.log = () => {}");
      const fight = (count: number, speed: 1 | 2) => wave(game, server.game.lineOf("liubei")!.player!, idle, count, speed);
      return { few: await fight(FEW, 1), many: await fight(MANY, 1), fast: await fight(MANY, 2) };
    }),
  );
  return [
    { name: `draw calls of a wave of ${MANY} soldiers`, value: many.calls, limit: 100, unit: "calls" },
    { name: `the same against a wave of ${FEW}`, value: many.calls / few.calls, limit: 2, unit: "times" },
    ...[many, fast].map(({ cost, speed }, i) => ({
      name: `its frame without drawing${i ? ", sped up" : ""} (${speed.toFixed(1)} x), against the main screen's`,
      value: cost,
      limit: 6,
      unit: "times",
    })),
    { name: "picture memory in that battle", value: many.memory, limit: 200, unit: "MB" },
  ];
}

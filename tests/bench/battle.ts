import { BattleType } from "#battle/battle_const";
import { sampleFight } from "#server/battle/samples";
import { armyOf, startFight } from "#server/battle/start_fight";
import type { Measure } from "../../scripts/bench";
import type { PageGame } from "../page";
import { onPhone, pictureMemory } from "../phone_bench";

const [FEW, MANY] = [10, 50];
const SOLDIERS = [101, 102, 104, 106, 107];
const FRAMES = 240;

/**
 * Steps the page in the time that the frames stand for, as the server goes on meanwhile. Gives the mean milliseconds of
 * a frame without its drawing, and the most draw calls of one.
 */
function watch(game: PageGame): Promise<{ cost: number; calls: number }> {
  return game.run(async (modules, frames) => {
    const { app } = modules("engine/scene/app");
    const page = globalThis as unknown as { drawCalls: number };
    const { renderer, step } = app;
    const costs: number[] = [];
    let calls = 0;
    app.step = () => {};
    const first = performance.now();
    for (let frame = 0; frame < frames; frame++) {
      await new Promise((done) => setTimeout(done, first + (frame * 1000) / 60 - performance.now()));
      app.renderer = null;
      const begun = performance.now();
      step.call(app, 1 / 60);
      costs.push(performance.now() - begun);
      app.renderer = renderer;
      page.drawCalls = 0;
      step.call(app, 0);
      calls = Math.max(calls, page.drawCalls);
    }
    app.step = step;
    // The slowest few are the machine's other work.
    const kept = costs.toSorted((a, b) => a - b).slice(0, frames * 0.98);
    return { cost: kept.reduce((sum, cost) => sum + cost, 0) / kept.length, calls };
  }, FRAMES);
}

/** A tower defence at normal speed with so many soldiers, beside a main screen that runs at the same time, and so under the same load. */
function wave(count: number, idle: PageGame) {
  return onPhone(async (game, server) => {
    // A developer's build logs each step and blow, which is dear while the browser is being watched.
    await game.page.evaluate("console.log = () => {}");
    await game.page.evaluate(`localStorage.setItem("battle_speed_up", "0")`);
    const player = server.game.lineOf("liubei")!.player!;
    const order = sampleFight(BattleType.DefensePavilion, armyOf(player), { seed: 1, strength: 2 });
    const soldiers = SOLDIERS.map((sid) => ({ sid, grade: 40, cnt: count / SOLDIERS.length }));
    startFight(player, { ...order, attack: { ...order.attack, soldiers } });
    const fielded = () => game.run((modules) => modules("battle/objects/battle_object_layer").BattleObjectLayer.ins?.atkSoldiers.size);
    await game.until(fielded, count, 90);
    const both = () => Promise.all([watch(game), watch(idle)]);
    // The first round warms the code up.
    await both();
    const [battle, main] = await both();
    const { textures, copies } = await pictureMemory(game);
    return { calls: battle.calls, cost: battle.cost / main.cost, memory: textures + copies };
  });
}

/** What a crowded battle costs. */
export async function bench(): Promise<Measure[]> {
  const { few, many } = await onPhone(async (idle) => ({ few: await wave(FEW, idle), many: await wave(MANY, idle) }));
  return [
    { name: `draw calls of a wave of ${MANY} soldiers`, value: many.calls, limit: 100, unit: "calls" },
    { name: `the same against a wave of ${FEW}`, value: many.calls / few.calls, limit: 2, unit: "times" },
    { name: "its frame without drawing, against the main screen's", value: many.cost, limit: 6, unit: "times" },
    { name: "picture memory in that battle", value: many.memory, limit: 200, unit: "MB" },
  ];
}

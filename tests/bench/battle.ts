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
    for (let frame = 0; frame < frames; frame++) {
      await new Promise((done) => setTimeout(done, 14));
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
    const kept = costs.toSorted((a, b) => a - b).slice(0, frames * 0.95);
    return { cost: kept.reduce((sum, cost) => sum + cost, 0) / kept.length, calls };
  }, FRAMES);
}

/** A tower defence with so many soldiers in the field, beside the main screen of the same page. */
function wave(count: number) {
  return onPhone(async (game, server) => {
    await watch(game);
    const main = await watch(game);
    const player = server.game.lineOf("liubei")!.player!;
    const order = sampleFight(BattleType.DefensePavilion, armyOf(player), { seed: 1, strength: 2 });
    const soldiers = SOLDIERS.map((sid) => ({ sid, grade: 40, cnt: count / SOLDIERS.length }));
    startFight(player, { ...order, attack: { ...order.attack, soldiers } });
    const fielded = () => game.run((modules) => modules("battle/objects/battle_object_layer").BattleObjectLayer.ins?.atkSoldiers.size);
    await game.until(fielded, count, 90);
    await watch(game);
    const battle = await watch(game);
    const { textures, copies } = await pictureMemory(game);
    return { calls: battle.calls, cost: battle.cost / main.cost, memory: textures + copies };
  });
}

/** What a crowded battle costs. */
export async function bench(): Promise<Measure[]> {
  const few = await wave(FEW);
  const many = await wave(MANY);
  return [
    { name: `draw calls of a wave of ${MANY} soldiers`, value: many.calls, limit: 100, unit: "calls" },
    { name: `the same against a wave of ${FEW}`, value: many.calls / few.calls, limit: 2, unit: "times" },
    { name: "its frame without drawing, against the main screen's", value: many.cost, limit: 6, unit: "times" },
    { name: "picture memory in that battle", value: many.memory, limit: 200, unit: "MB" },
  ];
}

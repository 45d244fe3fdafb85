import { BattleType } from "#battle/battle_const";
import { city, robot, startFight } from "#server/battle/start_fight";
import { type Play, walk } from "../../page";

const FORCE = 400_000;

/** Plays on until one of the nodes has been on show for a moment, and takes a picture of just that frame. */
async function catchSight(play: Play, picture: string, names: string[], seconds = 0.15): Promise<void> {
  await play.run(
    (game, wanted, wait) => {
      const { app, AppEvent } = game("engine/scene/app");
      let frames = 0;
      const watch = (): void => {
        let there = false;
        app.root.walk((node: { name: string }) => void (there ||= wanted.some((name) => node.name.includes(name))));
        if (there || frames) frames++;
        if (frames < wait * 30) return;
        app.paused = true;
        app.events.off(AppEvent.AFTER_DRAW, watch, globalThis);
      };
      app.events.offTarget(globalThis);
      app.events.on(AppEvent.AFTER_DRAW, watch, globalThis);
    },
    names,
    seconds,
  );
  // The fight runs on in real time, so on a slow machine the moment may be over.
  for (let left = 20; left && !(await play.run((game) => game("engine/scene/app").app.paused)); left--) await play.pass(1);
  // In the thick of a fight names and numbers lie over each other.
  await play.test.picture(`battle-shows-${picture}`, { allow: /./ });
  await play.run((game) => void (game("engine/scene/app").app.paused = false));
}

export default walk("skills, shots, beams, statuses and floats in the thick of a fight", async (play) => {
  const soldiers = [101, 102, 106].map((sid) => ({ sid, grade: 50, cnt: 4 }));
  startFight(play.player, {
    type: BattleType.DefensePavilion,
    goal: "hold",
    seed: 1,
    layout: city(50),
    attack: robot(FORCE, { id: 1, gids: [202012, 202008, 203004, 204008, 201009], soldiers }),
    defence: robot(FORCE, { id: 2, gids: [202003, 204006, 203010, 201005, 204011] }),
    settle: () => {},
  });
  await catchSight(play, "beams", ["_xian"], 0.5);
  const skills = ["feidao", "hb_kan", "jianyu", "lieyan", "nuhou", "shan_huo", "tianlei", "zhendi", "huichun"];
  for (const count of [1, 2]) {
    await catchSight(play, `skill-${count}`, skills);
    await play.pass(1);
  }
  await catchSight(play, "kill", ["battle_kill_tips"], 0.9);
});

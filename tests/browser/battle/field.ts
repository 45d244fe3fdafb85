import { type Play, walk } from "../../page";

const emit = (play: Play, event: string, ...values: unknown[]): Promise<void> =>
  play.run(
    (game, name, rest) =>
      game("core/events/event_manager").EventManager.Instance.emit(game("core/events/event_config").EventConfig[name], ...rest),
    event,
    values,
  );

/** Plays a fight of that type, and takes a picture after each of the times. */
async function watch(play: Play, fight: string, moments: Record<string, number>): Promise<void> {
  await play.command(`$fight ${fight}`);
  await play.passUntil("fightLayer", 20);
  await play.pass(2);
  for (const [name, seconds] of Object.entries(moments)) {
    if (seconds) await emit(play, "BATTLE_DROP_ALL_SOLDIER");
    await play.pass(seconds);
    // Units in a fight crowd each other, names and numbers too.
    await play.test.picture(`battle-field-${name}`, {
      allow:
        /lies over.*(objectLayer|floatLayer|fightLayer|kill_tips)|(objectLayer|floatLayer|fightLayer|kill_tips).*(lies over|cut off|stands only)/,
    });
  }
  await emit(play, "BATTLE_HANDLE_PULL_OUT");
  await play.pass(2);
  // Some fights are left by the retreat itself, the others show their result first.
  if (await play.shows("fightLayer")) await emit(play, "BATTLE_EXIT", true, false);
  // A mode opens its own screen again.
  await play.gone("fightLayer");
  await play.pass(4);
  await play.toMain();
  await play.passUntil("btnBag", 20);
}

export default walk("fights on the five maps", async (play) => {
  await watch(play, "1", { city: 0, gate: 6, yard: 7, ruins: 3 });
  await watch(play, "3", { arena: 7 });
  await watch(play, "8", { boss: 9 });
  await watch(play, "10", { defence: 12 });
  await watch(play, "16", { dungeon: 7 });
});

import { expect, test, vi } from "vitest";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { centreOf } from "#server/battle/body";
import { roomOf } from "#server/battle/room";
import { sampleFight } from "#server/battle/samples";
import { showcase } from "#server/battle/showcase";
import { armyOf, type FightOrder, startFight } from "#server/battle/start_fight";
import { useGame } from "#tests/game";
import { BattleState, BattleType } from "../battle_const";
import { BattleManager } from "../battle_manager";
import { GRID_WIDTH } from "../grid";
import { BattleUiView } from "../hud/battle_ui_view";
import { BattleObjectLayer } from "../objects/battle_object_layer";

const game = useGame({ player: "veteran" });

const emit = (event: string, ...values: unknown[]) => EventManager.Instance.emit(event, ...values);

/** Replays a fight of the real server to its end, and compares what stands on the two maps. */
async function replay(order: FightOrder, catchingUp: boolean): Promise<void> {
  const estimates = vi.spyOn(BattleUiView.prototype, "onFightResultUpdate");
  let hasCaughtUp = false;
  const watch = (): void => void (hasCaughtUp ||= BattleObjectLayer.ins!.doChaseFrame);
  EventManager.Instance.on(EventConfig.BATTLE_FRAME_UPDATE, watch, game);
  startFight(game.player, order);
  const { fight } = roomOf(game.player)!;
  await game.until(() => fight.frame > 0);
  await game.play(1.5);
  if (order.goal !== "hold") game.tap("btnDropAll");
  while (BattleManager.Instance.state < BattleState.BATTLE_END) {
    // In short frames: at double speed a whole step fits into a long one, and would never be drawn.
    game.step(2);
    await game.settle();
    if (!catchingUp) continue;
    emit(EventConfig.GAME_HIDE_IN_BACK);
    await game.play(4);
    emit(EventConfig.GAME_RE_SHOW);
  }
  await game.play(0.5);
  EventManager.Instance.removeAll(game);

  const shown = fight.bodies.map(({ id }) => BattleObjectLayer.ins!.getObjByFid(id)!);
  expect(shown.map(({ fid, hp, isDie }) => [fid, hp, isDie])).toEqual(fight.bodies.map(({ id, hp, dead }) => [id, hp, dead]));
  const astray = fight.bodies.flatMap((body, i) => {
    const { col, row } = centreOf(body);
    const { x, y } = shown[i]!.node;
    const off = Math.max(Math.abs(x / GRID_WIDTH - 0.5 - col), Math.abs(y / GRID_WIDTH - 0.5 - row));
    return off > 1.001 ? [`${body.kind} ${body.template} by ${off} tiles`] : [];
  });
  expect(astray).toEqual([]);
  if (order.layout && order.goal !== "hold") {
    const percents = estimates.mock.calls.map(([percent]) => Math.floor(percent));
    expect(percents.slice(-2)).toEqual([fight.score().percent, fight.score().percent]);
  }
  expect(hasCaughtUp).toBe(catchingUp);

  emit(EventConfig.BATTLE_EXIT, true, false);
  await game.until(() => !GameConst.IS_IN_BATTLE);
}

// A missing effect is logged as an error, and so fails these too.
test.each(showcase().map((order, i) => [i, order] as const))("siege %i of the showcase ends on the screen as on the server", (_, order) =>
  replay(order, false),
);

test.each([0, 4, 8, 12])("siege %i does so after catching up again and again", (i) => replay(showcase()[i]!, true));

test.each([
  [BattleType.PvPMatch, false],
  [BattleType.FightAlien, false],
  [BattleType.LegionBoss, true],
  [BattleType.DefensePavilion, false],
  [BattleType.DefensePavilion, true],
])("a fight of type %i does so; catching up: %s", (type, catchingUp) =>
  replay(sampleFight(type, armyOf(game.player), { seed: type }), catchingUp),
);

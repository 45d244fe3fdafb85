/* Handwritten commands for what stands on a battle's map. */
import { BattleCmd, HurtFromType, HurtType } from "#battle/battle_const";
import type { Commands, CreateCmd, HurtCmd } from "#battle/commands";
import { FightSide, FightType } from "#battle/game_obj_const";
import type { TilePair } from "#battle/grid";
import { BattleObjectLayer } from "#battle/objects/battle_object_layer";
import type { FightObject } from "#battle/objects/fight_object";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { fightGeneral, type Script, type ScriptedBattle, scriptedBattle } from "./battle";
import type { Game } from "./game";

/**
 * The `gid` does double duty: the map object carries it, and `fieldWith` picks the generals of
 * each side's lineup by it.
 */
export const aGeneral = (id: number, gid: number, pos: TilePair, side = FightSide.SideAttack): CreateCmd => ({
  id,
  side,
  type: FightType.General,
  gid,
  pos,
});

/**
 * Grade 7 is also what `fieldWith` writes into the lineup for each object with a `sid`, so change
 * both together.
 */
export const aSoldier = (id: number, pos: TilePair, sid = 101, side = FightSide.SideAttack): CreateCmd => ({
  id,
  side,
  type: FightType.Solder,
  sid,
  grade: 7,
  pos,
});

/**
 * `more` is spread last and can replace any field, even the side; `bid` keeps following `id`
 * unless it is given too.
 */
export const aBuilding = (id: number, tmpId: number, pos: TilePair, more: Partial<CreateCmd> = {}): CreateCmd => ({
  id,
  side: FightSide.SideDefence,
  type: FightType.Building,
  bid: id,
  tmpId,
  grade: 1,
  pos,
  ...more,
});

/**
 * `val` and `hurt` are separate fields: overriding one leaves the other at 120.
 */
export const aHurt = (id: number, from: number, more: Partial<HurtCmd> = {}): Commands => ({
  [BattleCmd.Hurt]: [{ id, from, dfrom: HurtFromType.Attack, dtype: HurtType.Normal, val: 120, hurt: 120, ...more }],
});

/**
 * All the ids die in one and the same frame.
 */
export const deaths = (...ids: number[]): Commands => ({ [BattleCmd.Die]: ids.map((id) => ({ id, from: 0, dfrom: HurtFromType.Attack })) });

export const objectLayer = (): BattleObjectLayer => BattleObjectLayer.ins!;

/**
 * The cast to `T` is unchecked, so a wrong id or type shows only when the caller uses the result.
 */
export const onField = <T extends FightObject>(id: number): T => objectLayer().getObjByFid(id) as T;

/** The name of the picture that a part of an object shows. */
export const pictureOf = (id: number, part: string): string => onField(id).node.find(part)!.getComponent(SpriteExtends)!.src;

/** A running fight with these objects, each with 1000 hit points and two tiles a second. */
export async function fieldWith(game: Game, objects: CreateCmd[], script: Script = {}): Promise<ScriptedBattle> {
  // Soldiers and buildings made by the helpers above have no `gid` and drop out here.
  const generalsOf = (side: FightSide) => objects.filter((one) => one.side === side && one.gid).map(({ gid }) => fightGeneral(gid!));
  // `script` comes last and replaces whole keys: a given `snapshot` takes the place of both the
  // created objects and their attributes, and a given `attack` loses the generals and soldiers
  // gathered from `objects`.
  const battle = await scriptedBattle(game, {
    attack: {
      generals: generalsOf(FightSide.SideAttack),
      soldiers: objects.flatMap(({ sid }) => (sid ? [{ sid, grade: 7, cnt: 1 }] : [])),
    },
    defence: { generals: generalsOf(FightSide.SideDefence) },
    snapshot: {
      [BattleCmd.Create]: objects,
      [BattleCmd.AttrChange]: objects.map(({ id }) => ({ id, prop: { hp: 1000, atkSpeed: 1, atkRange: 1, moveSpeed: 2 } })),
    },
    ...script,
  });
  // As after a first drop: else the client would drop the whole lineup once more.
  EventManager.Instance.emit(EventConfig.BATTLE_HANDLE_DROP_SOLDIER);
  // Uses up frame 1 at once, without time passing, so the first commands a test applies go out as
  // frame 2.
  battle.start();
  return battle;
}

/*
 * Sets up a small battle around one general and checks what his skills put on the screen. `duel`
 * comes first, since it places the objects whose fixed ids the command builders refer to. The
 * builders change nothing themselves: they return commands, which take effect once a test hands
 * them to the battle, for instance through `apply`. After that `shown` searches the scene for the
 * nodes that appeared.
 */
import { BattleCmd, HurtFromType, HurtType } from "#battle/battle_const";
import type { Commands, CreateCmd, HurtCmd, SkillInfo } from "#battle/commands";
import { FightSide, FightType } from "#battle/game_obj_const";
import type { TilePair } from "#battle/grid";
import { BattleObjectLayer } from "#battle/objects/battle_object_layer";
import type { FightObject } from "#battle/objects/fight_object";
import { FlyWeapon } from "#battle/shows/effects/fly_weapon";
import { app } from "#engine/scene/app";
import type { Node } from "#engine/scene/node";
import { fightGeneral, type Script, type ScriptedBattle, scriptedBattle } from "./battle";
import type { Game } from "./game";

/** The objects of a duel: the hero defends, with a comrade; two foes and a soldier stand straight below him. */
export const [HERO, COMRADE, FOE, FAR_FOE, SOLDIER] = [1, 2, 3, 4, 5];
/**
 * Lies apart from the object ids 1 to 5; every command from `cast` carries it, so two casts share
 * one id.
 */
export const CASTING = 90;
/**
 * Both the foe's starting place and the default aim of `cast`, six tiles from the hero; the aim
 * stays here if the foe moves.
 */
export const FOE_TILE: TilePair = [10, 14];

const general = (id: number, gid: number, side: FightSide, pos: TilePair): CreateCmd => ({ id, gid, side, pos, type: FightType.General });

/** A battle that has begun, for trying what one general shows. The others bring no effects that he could borrow. */
export async function duel(
  game: Game,
  gid: number,
  { more = [], ...script }: Script & { more?: CreateCmd[] } = {},
): Promise<ScriptedBattle> {
  const plain = 201001;
  const objects = [
    general(HERO, gid, FightSide.SideDefence, [10, 20]),
    general(COMRADE, plain, FightSide.SideDefence, [16, 20]),
    general(FOE, plain, FightSide.SideAttack, FOE_TILE),
    general(FAR_FOE, plain, FightSide.SideAttack, [10, 10]),
    { id: SOLDIER, sid: 101, grade: 1, side: FightSide.SideAttack, pos: [2, 4], type: FightType.Solder } satisfies CreateCmd,
    ...more,
  ];
  // The lineups are written by hand, so objects in `more` stand on the map without being listed in
  // them. A `defence` in `script` replaces this one, and with it the hero's 12 stars.
  const battle = await scriptedBattle(game, {
    attack: { generals: [fightGeneral(plain)] },
    defence: { generals: [fightGeneral(gid, { star: 12 }), fightGeneral(plain)] },
    snapshot: { [BattleCmd.Create]: objects },
    ...script,
  });
  battle.start();
  await game.settle();
  return battle;
}

export const objectOf = (fid: number): FightObject => BattleObjectLayer.ins!.getObjByFid(fid)!;

/**
 * `info` is merged field by field: giving only `tids` keeps the default `pos`.
 */
export const cast = (type: string, info: Partial<SkillInfo> = {}): Commands => ({
  [BattleCmd.PerformSkill]: [{ caster: HERO, id: CASTING, type, skillInfo: { tids: [FOE, FAR_FOE], pos: FOE_TILE, ...info } }],
});

/**
 * `id` names the status and `to` its bearer; `args` left undefined vanishes when the frame is
 * turned into JSON.
 */
export const status = (id: number, to: number, type: string, args?: number[]): Commands => ({
  [BattleCmd.AddStatus]: [{ id, to, from: HERO, type, args, secs: 5 }],
});

export const hurt = (id: number, more: Partial<HurtCmd> = {}): Commands => ({
  [BattleCmd.Hurt]: [{ id, from: HERO, dfrom: HurtFromType.Attack, dtype: HurtType.Normal, val: 100, hurt: 100, ...more }],
});

/**
 * `args` is encoded here already and again with the whole frame, so it arrives as a text within
 * the command.
 */
export const action = (key: string, args: unknown): Commands => ({
  [BattleCmd.SpecAction]: [{ id: HERO, key, args: JSON.stringify(args) }],
});

export const death = (id: number): Commands => ({ [BattleCmd.Die]: [{ id, from: HERO, dfrom: HurtFromType.Attack }] });

/** The effects, beams and flying shots of a name that can be seen, anywhere or below a node. */
export function shown(name: string, below: Node = app.root): Node[] {
  const found: Node[] = [];
  below.walk((node) => {
    // Nothing below a hidden node is searched, as it can't be seen either.
    if (!node.active || !node.isValid) return false;
    // A shot counts only while it flies. For "fire", other nodes match as "fire" or
    // "a&_&fire&_&b", but not as "fire2".
    if (node instanceof FlyWeapon ? node.running && node.name === name : node.name.includes(`&_&${name}&_&`) || node.name === name)
      found.push(node);
    // Shots and marked effects are not searched inside, so a part that bears the same name is not
    // counted again.
    return !(node instanceof FlyWeapon) && !node.name.includes("&_&");
  });
  return found;
}

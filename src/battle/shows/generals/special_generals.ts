/* Generals who show more than the others. The server decides all of it and marks it in its commands. */
import { parseObject } from "#core/data/json";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { EffectLayer, HurtFromType } from "../../battle_const";
import { battleTimers } from "../../battle_timers";
import type { AttackCmd, HurtCmd } from "../../commands";
import { GRID_HEIGHT, GRID_WIDTH } from "../../grid";
import { MapUtil } from "../../map_util";
import { BattleObjectLayer } from "../../objects/battle_object_layer";
import type { FightObject } from "../../objects/fight_object";
import { General } from "../../objects/units/general";
import { BattleEffectManager } from "../battle_effect_manager";
import { degreesTo, pointTowards, ZERO } from "../effects/playing";
import { Pools } from "../effects/pools";
import { enemiesOf } from "../skills/shot_skills";
import { argumentsOf } from "../skills/skill_args";
import { showShieldTransfer, TP1_SPEC_KEY } from "./shield_transfer";

/** The list of a special action; anything else is an empty one. */
function listOf(args: string): number[] {
  // The items themselves aren't checked. Ids that fit no object are dropped later, in `objectsOf`.
  const list = parseObject(args);
  return Array.isArray(list) ? list : [];
}

/**
 * Ids without an object vanish and the rest keep their order, so with 777 unknown [5, 777, 6]
 * gives two objects. Without an object layer the list is empty.
 */
const objectsOf = (ids: readonly number[]): FightObject[] => ids.flatMap((id) => BattleObjectLayer.ins?.getObjByFid(id) ?? []);
const playOn = (obj: FightObject, name: string): void => BattleEffectManager.ins.objOnceEffect(obj, name, obj.getActionNode());

/** Chains himself to those whom he guards. */
@component("wj201012")
export class wj201012 extends General {
  /**
   * The chains are continuing lines drawn below the units. No handle to them is kept here, so it
   * is the effect manager that has to take them away.
   */
  override handleSpecAction(key: string, args: string): void {
    if (key !== "tp201012_2") return;
    for (const ward of objectsOf(listOf(args)))
      BattleEffectManager.ins.line2TargetContinue(this, ward, "tx_jn_buff_xian_cs", undefined, EffectLayer.Bottom);
  }
}

/** Follows a blow with quick stabs. */
@component("wj202011")
export class wj202011 extends General {
  /**
   * The plain blow comes first. The mark then starts a timer, and `times: 3` means three stabs a
   * tenth of a second apart; without a number there are none.
   */
  override attack(target: FightObject, cmd: AttackCmd): void {
    super.attack(target, cmd);
    if (target.isDie || !cmd.extra?.jn202011_tp3) return;
    battleTimers.every(0.1, () => this.stab(target), { times: cmd.extra.times ?? 0 });
  }

  /**
   * Asks again whether the target lives, because he can die between two stabs while the timer goes
   * on.
   */
  private stab(target: FightObject): void {
    if (target.isDie) return;
    // The effect points upwards when it isn't turned, so 90 degrees are taken off: a target
    // straight above needs no turn, one at 0 degrees needs -90.
    BattleEffectManager.ins.objOnceEffect(this, "tx_jn_ty_tuci_dan", this.getActionNode(), ZERO, degreesTo(this.node, target.node) - 90);
    target.clientHurt(this, "tx_jn_ty_tuci_sj", true, false);
  }
}

/** Throws the wave of his blade in place of a blow, and fells the weak outright. */
@component("wj202012")
export class wj202012 extends General {
  /**
   * Read once when the general is set up, and empty until then.
   */
  private throwArgs: readonly number[] = [];

  override initGeneral(...setup: Parameters<General["initGeneral"]>): void {
    super.initGeneral(...setup);
    this.throwArgs = argumentsOf(this, "buffArgs2");
  }

  /**
   * With the mark, the ordinary attack is left out altogether, its motion included. The wave flies
   * towards the target, but its length comes from the second argument: 6 tiles end 6 * GRID_WIDTH
   * pixels from the general, wherever the target stands on that line. If that argument is missing
   * or 0, nothing is shown.
   */
  override attack(target: FightObject, cmd: AttackCmd): void {
    if (!cmd.extra?.jn202012_tp2) return super.attack(target, cmd);
    const tiles = this.throwArgs[1];
    if (!tiles) return;
    const end = pointTowards(this.node, target.node, tiles * GRID_WIDTH);
    BattleEffectManager.ins.onObjShoot2Pos(this, end, "tx_jn_ty_feidao_ruo", true, ZERO, GRID_HEIGHT);
  }

  override killAtk(victim: FightObject): void {
    playOn(victim, "tx_jn_bz_hb_sj");
  }
}

/** Sends a piercing arrow after the plain one. */
@component("wj203005")
export class wj203005 extends General {
  override attack(target: FightObject, cmd: AttackCmd): void {
    super.attack(target, cmd);
    // An attack may come without extras, hence the empty object. The pair in `pos` is handed over
    // in reverse, so [10, 17] becomes row 17 and column 10.
    const { jn203005_tp3, pos } = cmd.extra ?? {};
    if (jn203005_tp3 && pos) BattleEffectManager.ins.onObjShoot2Pos(this, MapUtil.rowCol2xy(pos[1], pos[0]), "tx_jn_ty_jian_gc", true);
  }
}

/** His fire leaps from his target to all around it who burn, and whom he shoots dead bursts. */
@component("wj203010")
export class wj203010 extends General {
  /**
   * Three things must meet: the server's mark, a `tp_buff2` status on this general, and enemies
   * near the target who have `burning_hurt`. The flames start from the target, not from the
   * general.
   */
  override attack(target: FightObject, cmd: AttackCmd): void {
    super.attack(target, cmd);
    const [breakthrough] = this.getBuffByType("tp_buff2");
    if (!cmd.extra?.jn203010_tp2 || !breakthrough) return;
    // Counted in tiles before it becomes pixels: a target of radius 1 and a status argument of 4
    // reach 5 tiles from his middle. Without an argument the target's own radius is all.
    const radius = (target.objRadius + (breakthrough.buffArgs?.[0] ?? 0)) * GRID_WIDTH;
    for (const near of BattleObjectLayer.ins?.getObjsInCircle(target.node.position, radius, enemiesOf(this), 0, true) ?? []) {
      if (near.getBuffByType("burning_hurt").length) BattleEffectManager.ins.onObjShoot2Target(target, near, "tx_jn_ty_huo_zd_a", true);
    }
  }

  /**
   * Deaths by skills or statuses are passed over; a plain attack has to be the cause. The burst is
   * played in the scene at the victim's position rather than on his node, so it doesn't hang on
   * what becomes of him.
   */
  override dieFromSelf(victim: FightObject, hurtFrom: HurtFromType): void {
    if (hurtFrom !== HurtFromType.Attack || !this.getBuffByType("tp_buff3").length) return;
    BattleEffectManager.ins.playSceneOnceEffect(this, "tx_jn_ty_jian_bz_bao", victim.node.position);
  }
}

/** Hands shields on. */
@component("wj204007")
export class wj204007 extends General {
  override handleSpecAction(key: string, args: string): void {
    // Both ids are checked in `showShieldTransfer`, which needs nothing from this general, so the
    // object layer can call it without him.
    if (key === TP1_SPEC_KEY) showShieldTransfer(args, BattleObjectLayer.ins);
  }
}

const LAMP = "tx_jn_buff_qxd";
const LAMPS = 7;

/** Lights the seven-star lamps around himself, one by one. */
@component("wj204008")
export class wj204008 extends General {
  /**
   * Lamps that were put out wait here, and `light` takes one of them before it makes another from
   * the prefab.
   */
  private readonly pool = new Pools<string>(LAMPS);
  /**
   * The lamps that burn now. A lamp is either here or in the pool, not in both.
   */
  private readonly lamps: Node[] = [];

  /**
   * The first item decides: above 0 it is the number of the lamp to light, and 0 puts out all that
   * burn. An empty list does nothing. `splice(0)` empties the array as it hands the lamps over, so
   * a second 0 can't put one into the pool twice.
   */
  override handleSpecAction(key: string, args: string): void {
    const [number] = listOf(args);
    if (key !== "qixingdeng" || number === undefined) return;
    if (number > 0) this.light(number);
    else for (const lamp of this.lamps.splice(0)) this.pool.put(LAMP, lamp);
  }

  /**
   * Burning lamps hang under the action node, but those in the pool have to be cleared separately.
   */
  override onDestroy(): void {
    super.onDestroy();
    this.pool.clear();
  }

  private light(number: number): void {
    const prefab = BattleEffectManager.ins.getEffectPrefab(LAMP);
    // Without a pooled lamp and without a loaded prefab there is nothing to light, and the call
    // ends quietly.
    const lamp = this.pool.take(LAMP) ?? (prefab && instantiate(prefab));
    if (!lamp) return;
    // The circle is centred on ZERO because the lamp becomes a child of the action node and moves
    // with the general. Lamp 2 stands at 360 / 7, about 51 degrees, near (37, 47).
    const { x, y } = MapUtil.getForwardPos(ZERO, (360 * (number - 1)) / LAMPS, 60);
    lamp.setPosition(x, y);
    this.lamps.push(this.getActionNode().addChild(lamp));
  }
}

/** Blesses one comrade. */
@component("wj204011")
export class wj204011 extends General {
  override handleSpecAction(key: string, args: string): void {
    // One blessing at most: further ids in the list are ignored.
    if (key === "tp204011_3") for (const comrade of objectsOf(listOf(args).slice(0, 1))) playOn(comrade, "tx_jn_buff_zhufu");
  }
}

/** Fills his comrades with rage. */
@component("wj204012")
export class wj204012 extends General {
  override handleSpecAction(key: string, args: string): void {
    if (key === "tp204012_3") for (const comrade of objectsOf(listOf(args))) playOn(comrade, "tx_jn_buff_nuqi");
  }
}

/** A chieftain who throws hurts back and draws blood. */
@component("wj900001")
export class wj900001 extends General {
  /**
   * `realHurt` runs when he is hurt himself, `handleTargetHurt` when he hurts another, so the two
   * marks play on different units.
   */
  override realHurt(cmd: HurtCmd, attacker: FightObject | undefined): void {
    super.realHurt(cmd, attacker);
    if (cmd.cExt?.tp900001_3) playOn(this, "tx_boss_md_fs");
  }

  override handleTargetHurt(cmd: HurtCmd, victim: FightObject): void {
    super.handleTargetHurt(cmd, victim);
    // Asked after the base method, so a victim who is dead by then gets no effect.
    if (!victim.isDie && cmd.cExt?.tp900001_2) playOn(victim, "tx_boss_md_xy");
  }
}

/** A chieftain whose armour cracks. */
@component("wj900003")
export class wj900003 extends General {
  override realHurt(cmd: HurtCmd, attacker: FightObject | undefined): void {
    super.realHurt(cmd, attacker);
    if (cmd.cExt?.tp900003_3) playOn(this, "tx_boss_db_pj");
  }
}

/** A chieftain who poisons. */
@component("wj900005")
export class wj900005 extends General {
  override handleTargetHurt(cmd: HurtCmd, victim: FightObject): void {
    super.handleTargetHurt(cmd, victim);
    if (!victim.isDie && cmd.cExt?.tp900005_2) playOn(victim, "tx_boss_mldw_buff");
  }

  override handleSpecAction(key: string, args: string): void {
    // A fallen chieftain throws nothing, even if the command still comes.
    if (key !== "jn900005" || this.isDie) return;
    // The victim is the third item: [1, 2, 3] poisons object 3, and a shorter list nobody.
    const [victim] = objectsOf(listOf(args).slice(2, 3));
    if (victim && !victim.isDie) BattleEffectManager.ins.onObjShoot2Target(this, victim, "tx_boss_mldw_zd", true);
  }
}

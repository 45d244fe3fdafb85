/*
 * Gives certain statuses a look that BaseStatus can't take from the table row alone. Some set the
 * place and size of their looping effect in onAdd, some answer performHurt with a single effect on
 * the owner or the victim, and two fix the name of the effect. Removal stays with BaseStatus,
 * which finds the loop by effect name and uniqueId. StatusClassMap at the end ties the status
 * types to these classes.
 */
import { FightType } from "../../game_obj_const";
import type { FightObject } from "../../objects/fight_object";
import { BattleEffectManager } from "../battle_effect_manager";
import { degreesTo, randomAngle, ZERO } from "../effects/playing";
import { BaseStatus } from "./base_status";

/** Raises or lowers an attribute. */
export class AttrBuff extends BaseStatus {
  /**
   * ZERO instead of getEffectOffset keeps the effect on the body. Whoever isn't a general gets the
   * smaller size.
   */
  override onAdd(): void {
    this.loop(ZERO, this._obj?.fightType === FightType.General ? 0.3 : 0.18);
  }
}

/** Wraps the whole body, so it is smaller on a soldier. */
class BodyStatus extends BaseStatus {
  /**
   * Here the soldier is the exception, and every other kind of fighter gets full size.
   */
  override onAdd(): void {
    this.loop(ZERO, this._obj?.fightType === FightType.Solder ? 0.6 : 1);
  }
}

export class Shield extends BodyStatus {}
export class IceFreeze extends BodyStatus {}
export class Dizzy extends BodyStatus {}
export class BurnFire extends BodyStatus {}

/** Ice that bursts. */
export class jn203009_frozen extends BaseStatus {
  /**
   * Full size on soldiers too, unlike IceFreeze.
   */
  override onAdd(): void {
    this.loop(ZERO);
  }

  override performHurt(): void {
    if (this._obj) BattleEffectManager.ins.objPosOnceEffect(this._obj, "tx_jn_ty_bing_bao", ZERO, randomAngle());
  }
}

/** A fan of blades at whoever it hurts. */
export class tp201002_3 extends BaseStatus {
  /**
   * Left empty so that no loop starts; the status shows only when it hurts.
   */
  override onAdd(): void {}

  /**
   * The effect belongs to the owner; the victim only gives the direction.
   */
  override performHurt(victim: FightObject): void {
    if (this._obj) BattleEffectManager.ins.objPosOnceEffect(this._obj, "tx_jn_dao_san", ZERO, degreesTo(this._obj.node, victim.node));
  }
}

/** The owner takes over a hurt. */
export class tp201012_2 extends BaseStatus {
  /**
   * The action node is set and cleared together with _obj, so the check of _obj covers it too.
   */
  override performHurt(): void {
    if (this._obj) BattleEffectManager.ins.objOnceEffect(this._obj, "tx_jn_ty_jian_sj_03", this._objActionNode!, ZERO, randomAngle());
  }
}

/** One horn call at a time, however many it hurts. */
export class wj201001_tp_buff3 extends BaseStatus {
  private playing = false;

  /**
   * Hurts that come while the horn plays are dropped, not queued. The flag belongs to this one
   * status, and only the end of the effect clears it.
   */
  override performHurt(): void {
    if (!this._obj || this.playing) return;
    this.playing = true;
    BattleEffectManager.ins.objPosOnceEffect(this._obj, "tx_jn_haojiao", ZERO, randomAngle(), 1, () => this.effectEnd());
  }

  effectEnd(): void {
    this.playing = false;
  }
}

export class wj202006_tp_buff3 extends BaseStatus {
  override performHurt(victim: FightObject): void {
    BattleEffectManager.ins.objPosOnceEffect(victim, "tx_jn_ty_jian_sj_04");
  }
}

export class wj202007_tp_buff3 extends BaseStatus {
  override performHurt(victim: FightObject): void {
    BattleEffectManager.ins.objOnceEffect(victim, "tx_jn_bz_hb_sj", victim.getActionNode());
  }
}

export class wj900002_tp_buff1 extends BaseStatus {
  /**
   * Field initialisers run after the base constructor, so this replaces the name taken from the
   * row, whatever the status's sign. onAdd and onRemove both read it later.
   */
  protected override _buffEff = "tx_boss_yfl_mm";
}

export class wj900003_tp_buff1 extends BaseStatus {
  protected override _buffEff = "tx_boss_db_wm";
}

/** The statuses that `BaseStatus` doesn't serve, by type; a general's breakthroughs by "wj<general>_<type>". */
export const StatusClassMap: ReadonlyMap<string, typeof BaseStatus> = new Map(
  Object.entries({
    shield: Shield,
    frozen: IceFreeze,
    dizzy: Dizzy,
    burning_hurt: BurnFire,
    atk_percent: AttrBuff,
    atk_percent_ne: AttrBuff,
    atk_speed_percent: AttrBuff,
    atk_speed_percent_ne: AttrBuff,
    atk_speed_percent_cover: AttrBuff,
    move_speed_percent: AttrBuff,
    jn203009_frozen,
    tp201002_3,
    tp201012_2,
    wj201001_tp_buff3,
    wj202006_tp_buff3,
    wj202007_tp_buff3,
    wj900002_tp_buff1,
    wj900003_tp_buff1,
  }),
);

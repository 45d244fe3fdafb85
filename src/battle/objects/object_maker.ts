import { Component, component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { CreateCmd } from "../commands";
import { BattleFactory } from "../flow/battle_factory";
import { type FightSide, GENERAL_SIZE } from "../game_obj_const";
import type { Tile } from "../grid";
import type { FightGeneralInfo } from "../schema";
import { GeneralClassMap } from "../shows/generals/general_class_map";
import { BaseSkill } from "../shows/skills/base_skill";
import { SkillClassMap } from "../shows/skills/skill_class_map";
import type { Building } from "./buildings/building";
import { BuildingFactor } from "./buildings/building_factor";
import type { FightObject } from "./fight_object";
import { General } from "./units/general";
import { Huben } from "./units/huben";
import { Soldier } from "./units/soldier";
import { HUBEN_ID } from "./units/unit_const";

/** A unit that comes in the middle of a frame is drawn before it starts: without its pictures, only an empty bar would be seen. */
function dressed<T extends Soldier>(unit: T): T {
  unit.initSoldierRes();
  return unit;
}

/**
 * Puts new objects of the right class on the object layer's node. The layer finds it by name and imports none of these classes,
 * as they all lead back to the layer.
 */
@component("ObjectMaker")
export class ObjectMaker extends Component {
  /** Where the generals' names and bars are drawn. */
  plates!: Node;

  general(fid: number, side: FightSide, info: Omit<FightGeneralInfo, "quality">, tile: Tile): General {
    const general = BattleFactory.ins.getGeneralNode().addComponent(GeneralClassMap.get(`wj${info.gid}`) ?? General);
    general.initGeneral(fid, info.gid, info.name, info.grade, info.star, info.headSkinId, tile);
    const radius = info.bodyRadius / 10;
    general.node.scale = (radius * 2) / GENERAL_SIZE.width;
    general.setBattleBodyRaduis(radius);
    this.place(general, side);
    general.showPlateOn(this.plates);
    return dressed(general);
  }

  soldier(fid: number, side: FightSide, { sid, grade }: { sid: number; grade: number }, tile: Tile): Soldier {
    const soldier = BattleFactory.ins.getSoldierNode().addComponent<Soldier>(sid === HUBEN_ID ? Huben : Soldier);
    soldier.initSoldier(fid, sid, grade, tile);
    return dressed(this.place(soldier, side));
  }

  building({ id, side, bid = 0, tmpId = 0, grade = 1, extra }: CreateCmd, tile: Tile): Building {
    const building = BattleFactory.ins.getBuildingsNode().addComponent(BuildingFactor.getBuilidngClass(tmpId));
    building.initBuilding(id, bid, tmpId, grade, tile, extra);
    return this.place(building, side);
  }

  skill(type: string): BaseSkill {
    return new (SkillClassMap.get(type) ?? BaseSkill)();
  }

  private place<T extends FightObject>(object: T, side: FightSide): T {
    object.fightSide = side;
    this.node.addChild(object.node);
    return object;
  }
}

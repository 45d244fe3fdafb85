/*
 * One table maps a building's template id to the constructor to use, so the choice between wall,
 * camp and tower behaviour is made in a single place.
 */
import { BASECAMP_ID, WALL_ID } from "../../game_obj_const";
import { BaseCamp } from "./base_camp";
import { FireTower, IceTower } from "./beam_towers";
import { BowTower } from "./bow_tower";
import { Building } from "./building";
import { TaoistTower } from "./taoist_tower";
import { ThunderTower } from "./thunder_tower";
import { Turret } from "./turret";
import { Wall } from "./wall";

const CLASSES: Record<number, new () => Building> = {
  [WALL_ID]: Wall,
  [BASECAMP_ID]: BaseCamp,
  1002: BowTower,
  1003: Turret,
  1004: IceTower,
  1005: FireTower,
  1006: ThunderTower,
  1007: TaoistTower,
};

/** Chooses the class of a building, for battles and for the editor of a defence. */
export class BuildingFactor {
  static getBuilidngClass(tmpId: number): new () => Building {
    // Ids without an entry, such as 0 or the outer building 9001, become a plain Building instead
    // of an error.
    return CLASSES[tmpId] ?? Building;
  }
}

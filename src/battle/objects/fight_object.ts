import { BaseComponent } from "#core/views/base_component";
import type { Node } from "#engine/scene/node";
import { FightSide, FightType } from "../game_obj_const";
import type { BaseStatus } from "../shows/statuses/base_status";

/** What soldiers, generals and buildings share. */
export class FightObject extends BaseComponent {
  fid = 0;
  gid = 0;
  objRadius = 0;
  topHeadBuffCont = 0;
  size = { width: 0, height: 0 };
  fightSide = FightSide.SideNeutral;
  fightType = FightType.Solder;
  isDie = false;

  /** The child that carries the body; motions move it. */
  getActionNode(): Node {
    return this.node.childByName("nodeVisible") ?? this.node;
  }

  getBuffByType(_type: string): BaseStatus[] {
    return [];
  }

  stopRun(): void {}

  removeSkill(_skillId: number): void {}

  clientHurt(_attacker: FightObject | undefined, _effect?: string, _rotate?: boolean, _shake?: boolean): void {}
}

import { ResLoader } from "#core/resources/res_loader";
import type { PrefabAsset } from "#engine/assets/assets";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { FightType } from "../game_obj_const";

const DIRECTORY = "battle/game_objects";
const NAMES = { [FightType.General]: "general", [FightType.Solder]: "soldier", [FightType.Building]: "building" };

/** Keeps the prefabs of what stands on the map for the length of a battle. */
export class BattleFactory {
  private static instance?: BattleFactory;
  static get ins(): BattleFactory {
    return (BattleFactory.instance ??= new BattleFactory());
  }

  private prefabs: PrefabAsset[] = [];
  /** Counts the battles that were left, so that prefabs which come too late for theirs are given back. */
  private exits = 0;

  /** Loads the prefabs; fails if they can't be had. */
  init(): Promise<void> {
    const exits = this.exits;
    return new Promise((resolve, reject) => {
      ResLoader.loadDir(null, DIRECTORY, "prefab", (error, prefabs) => {
        if (error) return reject(error);
        if (exits === this.exits) this.prefabs.push(...prefabs!);
        else for (const prefab of prefabs!) prefab.decRef();
        resolve();
      });
    });
  }

  getBuildingsNode(): Node {
    return this.make(FightType.Building);
  }

  getGeneralNode(): Node {
    return this.make(FightType.General);
  }

  getSoldierNode(): Node {
    return this.make(FightType.Solder);
  }

  exitBattle(): void {
    this.exits++;
    for (const prefab of this.prefabs.splice(0)) prefab.decRef();
  }

  private make(type: FightType): Node {
    const prefab = this.prefabs.find(({ path }) => path.endsWith(`/${NAMES[type]}`));
    if (!prefab) throw new Error(`The prefab "${DIRECTORY}/${NAMES[type]}" is not loaded: wait for BattleFactory.ins.init()`);
    return instantiate(prefab);
  }
}

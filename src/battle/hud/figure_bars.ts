import { Tools } from "#core/data/tools";
import { MultiProgressBar } from "#core/widgets/multi_progress_bar";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GamePto } from "../flow/game_pto";
import { FightSide } from "../game_obj_const";
import { BattleObjectLayer } from "../objects/battle_object_layer";
import type { General } from "../objects/units/general";
import type { FightGeneralInfo } from "../schema";
import { BattleStatistics, type Sums } from "./battle_statistics";
import { classOf } from "./heads";

export const SIDES = ["Atk", "Def"] as const;
export const KINDS = ["Export", "Hurt", "Cure"] as const;
/** The classes 1 to 4, as names of nodes have them. */
export const CLASS_WORDS = ["Sheild", "Sword", "Bow", "Fan"] as const;
export const BAR_LENGTH = 150;

type Side = (typeof SIDES)[number];

/** A side has one row for each class. */
export interface FigureRow {
  side: Side;
  fightType: number;
  general?: FightGeneralInfo;
}

/** The eight rows, each with the general who stands in it. */
export function figureRows(): FigureRow[] {
  return SIDES.flatMap((side) => {
    const generals = side === "Atk" ? GamePto.getAttackGeneralDatas() : GamePto.getDefenceGeneralDatas();
    return [1, 2, 3, 4].map((fightType) => ({ side, fightType, general: generals.findLast(({ gid }) => classOf(gid) === fightType) }));
  });
}

/** The bars of both panels of statistics: "barAtkExport1" with "lblAtkExport1", and so on. */
export class FigureBars {
  private readonly parts = new Map<string, { bar: MultiProgressBar; label: Label }>();

  constructor(root: Node) {
    for (const name of SIDES.flatMap((side) => KINDS.flatMap((kind) => [1, 2, 3, 4].map((fightType) => side + kind + fightType)))) {
      const bar = root.find(`bar${name}`)!.getComponent(MultiProgressBar)!;
      this.parts.set(name, { bar, label: root.find(`lbl${name}`)!.getComponent(Label)! });
    }
  }

  clear(): void {
    for (const { bar, label } of this.parts.values()) {
      bar.setBarLength(BAR_LENGTH);
      bar.updateProgress(0, 0);
      label.text = "0";
    }
  }

  /** The bar behind shows the whole, the one in front the share of hit points; the rest is shields. */
  draw(): void {
    const store = BattleStatistics.ins;
    if (!store) return;
    this.drawKind("Export", store.objExport, store.exportBarMax);
    this.drawKind("Hurt", store.objHurtBarCount, store.hurtBarMax, store.objHurt);
    this.drawKind("Cure", store.objCureBarCount, store.cureBarMax, store.objGainCure);
  }

  private drawKind(kind: (typeof KINDS)[number], totals: Sums, max: number, hitPoints?: Sums): void {
    const share = (value = 0): number => (max > 0 ? value / max : 0);
    for (const [fid, total] of totals) {
      const general = BattleObjectLayer.ins?.getObjByFid(fid) as General | undefined;
      const part =
        general && this.parts.get(`${general.fightSide === FightSide.SideAttack ? "Atk" : "Def"}${kind}${general.generalFightType}`);
      if (!part) continue;
      if (hitPoints) part.bar.updateProgress(share(total), share(hitPoints.get(fid)));
      else part.bar.updateProgress(0, share(total));
      part.label.text = Tools.getNumberSimplify(total);
    }
  }
}

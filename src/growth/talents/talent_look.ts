import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GeneralPto } from "#generals/general_pto";
import { TalentPto } from "./talent_pto";
import { colorOnDark } from "../attribute_texts";

/** A line of a talent's attributes. */
export interface TalentLine {
  name: string;
  num: string;
  /** How much more it gives than the talent it is compared with. */
  arrawNum?: number;
  isNew?: boolean;
  lockLv?: number;
}

export const isRateAttribute = (id: string): boolean => !!GeneralPto.getBuffDescTabel(id)?.descTag[0];

/** All qualities, rising. */
export const allQualities = (): number[] =>
  Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_QUALITY_CONFIG) ?? {}).map(Number);

/** The frame of a quality, with a star for each step above 10; 0 is an empty place. */
export function showTalentFrame(frame: SpriteExtends, stars: Node, quality: number): void {
  frame.loadSpriteFrame(quality ? Tools.getTalentQuaBg(quality) : "btn_talent_point01", UrlConfig.TALENT_ATLAS);
  stars.active = quality > 10;
  for (const [i, star] of stars.children.entries()) star.active = i < quality - 10;
}

export function showTalentName(label: Label, tid: number, withQuality: boolean): void {
  const { qua = 0, tfTmpId = 0 } = TalentPto.getTalentInfo(tid) ?? {};
  label.text = `${withQuality ? `【${Tools.getQualityName(qua) ?? ""}】` : ""}${TalentPto.getTalentTable(tfTmpId)?.name ?? ""}`;
  label.color = colorOnDark(qua);
}

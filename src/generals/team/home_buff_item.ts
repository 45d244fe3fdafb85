/*
 * Fills the rows that show camp bonuses. HomeBuffItem draws a camp's picture and marks, takes the
 * number of its generals from drawCampMarks and compares it with what each bonus needs, while
 * TeamBuffItem sets a heading and keeps the rows it was given.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Sprite } from "#engine/drawing/sprite";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { GeneralPto } from "../general_pto";
import { fillDesc } from "../skills/skills";
import { drawCampMarks } from "./camp_marks";
import type { TeamBuffRow } from "./tables/team_buff";

/** One camp with its two bonuses; those that the line-up reaches are bright. */
@component("HomeBuffItem")
export class HomeBuffItem extends ListItem {
  @BindView(SpriteExtends) cityImg!: SpriteExtends;
  @BindView() drops!: Node;
  @BindView() tiers!: Node;

  updateData(camp: number, rows: readonly TeamBuffRow[]): void {
    this.cityImg.loadSpriteFrame(Tools.getGeneralCityImg(camp), UrlConfig.GENERAL_ATLAS);
    const count = drawCampMarks(this.drops, this.cityImg.node, camp);
    // The prefab has two plates for each camp, and a third row would find no child to write to.
    for (const [i, { homeCondNum, buff }] of rows.slice(0, 2).entries()) {
      const plate = this.tiers.children[i]!;
      const label = plate.getComponentInChildren(Label)!;
      // Each text ends in a space, which separates several buffs and also stays after the last
      // one: a rate of 1000 for two generals reads "2名：血量+10% ".
      const texts = Object.entries(buff).map(([id, values]) => `${fillDesc(GeneralPto.getBuffDescTabel(id)!, values)} `);
      label.text = `${homeCondNum}名：${texts.join("")}`;
      // With three generals of a camp the bonus for two is bright and the one for four stays grey.
      const isReached = count >= homeCondNum;
      label.color = isReached ? "#ffffff" : "#686868";
      // White needs the dark plate, grey the paper around it.
      plate.getComponent(Sprite)!.enabled = isReached;
    }
  }
}

/** The heading of a camp's bonuses. */
@component("TeamBuffItem")
export class TeamBuffItem extends ListItem {
  @BindView(Label) lblTitle!: Label;

  rows: readonly TeamBuffRow[] = [];

  updateData(camp: number, rows: readonly TeamBuffRow[]): void {
    this.lblTitle.text = `【${Tools.getGeneralCity(camp)}国阵营】`;
    this.rows = rows;
  }
}

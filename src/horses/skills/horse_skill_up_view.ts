/*
 * Shows a horse's battle skill before and after a change. `initView` draws the head from the new
 * record, then fills both halves in one loop, so they differ in nothing but the record. A later
 * `refill` does nothing, which keeps the two states as they were given.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { type HorseChange, HorseResult } from "../horse_result";
import { colored, skillLevel, ownSkillText } from "../skill_texts";

/** A battle skill has risen with its horse's level. */
@component("HorseSkillUpView")
export class HorseSkillUpView extends HorseResult {
  @BindView(Label) lblPreLv!: Label;
  @BindView(Label) lblNowLv!: Label;
  @BindView(RichText) lblPreDesc!: RichText;
  @BindView(RichText) lblNowDesc!: RichText;

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, change: HorseChange): void {
    super.initView(viewInfo, change);
    this.showHead("img_js_txt10", change.now);
    for (const [horse, level, text] of [
      [change.pre, this.lblPreLv, this.lblPreDesc],
      [change.now, this.lblNowLv, this.lblNowDesc],
    ] as const) {
      level.text = `Lv.${skillLevel(horse)}`;
      // Green is handed to `ownSkillText`, and white is put round its whole result.
      text.text = colored(ownSkillText(horse, "#90ff5f"), "#ffffff");
    }
  }
}

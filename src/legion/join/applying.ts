import { Tools } from "#core/data/tools";
import { TipsManager } from "#core/tips/tips_manager";
import { Button } from "#engine/input/button";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { capacityOf } from "../legion_looks";
import { LegionPto } from "../legion_pto";
import type { LegionSummary } from "../schema";

const isTooWeak = ({ joinForce }: LegionSummary): boolean => Tools.getInt64(BasicPto.playerInfo!.force) < Tools.getInt64(joinForce);

/** Why the player can't apply to this legion; empty when nothing speaks against it. */
export function whyNotApply(legion: LegionSummary): string {
  if (isTooWeak(legion)) return `军团最低战力要求${Tools.getInt64(legion.joinForce)}`;
  return legion.totalMember >= capacityOf(legion) ? "该军团已满员，无法申请" : "";
}

export function sendApplications(button: Button, legions: readonly LegionSummary[]): void {
  awaitAnswer(button, "rpc_client_legion_request_join");
  LegionPto.rpc_server_legion_request_join(legions.map(({ legionId }) => legionId));
}

export function applyTo(button: Button, legion: LegionSummary): void {
  const reason = whyNotApply(legion);
  if (reason) TipsManager.Instance.showTips(reason);
  else sendApplications(button, [legion]);
}

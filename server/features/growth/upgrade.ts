/*
 * Runs the forge's upgrade over time on the grade record that the forge feature owns: `gradeOf`
 * hands out that live object, and the code here changes it in place. A start pays and sets
 * `endTime`; items, the advert and the legion move it earlier. No timer ends an upgrade here:
 * sendGrade does so when it is called after the time, so a path that changes `endTime` has to
 * finish with it.
 */
import { type BoxGradeInfo, magicBoxCalls } from "#growth/forge/schema";
import { onAdvert } from "#server/deliveries";
import { feature, type Player, wholeNumber } from "#server/feature";
import { give, take } from "#server/features/items/items";
import { followStanding } from "#server/features/missions/missions";
import { serverTable } from "#server/tables";
import forge from "./forge";

const SPEED_UP_AD = 1;

const rules = () => serverTable("info_magic_box_misc")[1]!;
const gradeOf = (owner: Player): BoxGradeInfo => owner.of(forge).grade;
const runs = (owner: Player): boolean => gradeOf(owner).endTime > owner.server.now();

/** Ends an upgrade whose time is over, and tells the level. */
function sendGrade(owner: Player): void {
  const info = gradeOf(owner);
  if (info.stage && !runs(owner)) Object.assign(info, { grade: info.grade + 1, stage: 0, endTime: 0, legionHelpFlag: 0 });
  followStanding(owner);
  owner.push(magicBoxCalls, "rpc_client_mbox_grade", info);
}

export function shortenUpgrade(owner: Player, seconds: number): void {
  // The end may fall behind the present: 300 seconds off an upgrade with 100 left lets the
  // sendGrade below end it.
  if (runs(owner)) gradeOf(owner).endTime -= seconds;
  sendGrade(owner);
}

/** The player asks the legion, once for each upgrade; it takes so many seconds off. */
export function helpUpgrade(owner: Player, seconds: number): void {
  if (!runs(owner) || gradeOf(owner).legionHelpFlag) return;
  // Set before the shortening: if that ends the upgrade, sendGrade clears the flag for the next
  // one, and setting it afterwards would leave it on.
  gradeOf(owner).legionHelpFlag = 1;
  shortenUpgrade(owner, seconds);
}

onAdvert(
  (owner, id) => id === SPEED_UP_AD && shortenUpgrade(owner, serverTable("info_adv")[id]!.extra!.accelerate_secs!),
  (owner, id) => id !== SPEED_UP_AD || runs(owner),
);

/** The forge's level: paid first, it comes after a time. */
export default feature({
  name: "forge_upgrade",
  calls: magicBoxCalls,
  handlers: {
    rpc_server_mbox_grade: ({ player }) => sendGrade(player),
    rpc_server_mbox_upstage({ player, send, server }) {
      const info = gradeOf(player);
      const { costAmount, deadlint = 0, stage } = serverTable("info_box_lv")[info.grade]!;
      // A `stage` that is still set blocks a new start, and a level without a cost cannot be
      // upgraded.
      const allowed = !info.stage && !!costAmount && take(player, { [rules().upstageCostItemId]: costAmount });
      // Without a `deadlint` the end is now, and the sendGrade below raises the grade at once.
      if (allowed) Object.assign(info, { stage, endTime: server.now() + deadlint, upStageGameCnt: info.upStageGameCnt + 1 });
      // The guide to the first upgrade goes on to shorten it.
      if (allowed && info.upStageGameCnt === 1) give(player, "mbox.sellRandReward", { [rules().speedUpItemId]: 1 });
      sendGrade(player);
      send.rpc_client_mbox_upstage(allowed ? 1 : 0);
    },
    rpc_server_mbox_upgrade_accelerate({ player, send }, count) {
      const allowed = count > 0 && runs(player) && take(player, { [rules().speedUpItemId]: count });
      if (allowed) shortenUpgrade(player, count * rules().speedUpTime);
      send.rpc_client_mbox_upgrade_accelerate(allowed ? 1 : 0);
    },
  },
  standings: { BoxLvUpTemplate: (owner) => gradeOf(owner).grade, MagicBoxBuyTemplate: (owner) => gradeOf(owner).upStageGameCnt },
  commands: {
    forge: {
      list: { "锻造台来到 8 级": "8", 锻造台满级: "50" },
      run(owner, word): string | void {
        const grade = wholeNumber(word, 1, rules().maxGrade);
        if (!grade) return `锻造台的等级是 1 到 ${rules().maxGrade}`;
        // Drops a running upgrade as well, or sendGrade could later add one more to the grade just
        // set.
        Object.assign(gradeOf(owner), { grade, stage: 0, endTime: 0, legionHelpFlag: 0 });
        sendGrade(owner);
      },
    },
  },
});

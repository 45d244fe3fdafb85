/*
 * Goes through the military screen's buildings and soldiers, then both trials, and ends with the
 * city once more after becomeChampion. The parts share one play: buildings leaves the military
 * screen open for soldiers, which returns to the main screen for trials. Commands raise the
 * soldiers and the trial's progress between looks, so their order decides what is shown.
 */
import { type Play, walk } from "../../page";

async function buildings(play: Play): Promise<void> {
  await play.tap("btnCulture");
  await play.tapCell("list", 1);
  await play.look("military-city", "28/54");
  await play.tapCell("buildingList", 3);
  await play.look("military-tower", "等级：53");
  await play.tap("btnArchive");
  await play.look("military-tower-rewards", "方士塔60级");
  await play.close();
  await play.tap("btnAddTips");
  await play.look("military-bonuses", "已解锁");
  await play.close();
  // A second close, after that of the bonuses, clears the way to btnSoldier, with which soldiers
  // begins.
  await play.close();
}

async function soldiers(play: Play): Promise<void> {
  await play.tap("btnSoldier");
  await play.look("military-soldiers", "可解锁");
  await play.tapCell("soldierList", 2);
  await play.tap("btnMultiCheck");
  await play.look("military-training", "+ 15%");
  await play.tap("btnArchive");
  await play.look("military-soldier-rewards", "弓箭手60级");
  await play.close();
  // Each btnNext moves on to another soldier, so the looks that follow count on the number of taps
  // before them.
  await play.tap("btnNext");
  await play.look("military-locked", "(37/100)");
  await play.tap("btnNext");
  await play.look("military-ready", "解 锁");
  await play.command("$soldier 106 1000");
  // The command gets time to take effect before the next soldier is shown.
  await play.pass(4);
  await play.tap("btnNext");
  await play.look("military-highest", "已满级");
  await play.toMain();
}

async function trials(play: Play): Promise<void> {
  await play.tap("btnCopy");
  await play.tapCell("copy_activity_view/list", 1);
  await play.look("trial-named", "免费速战");
  await play.toMain();
  await play.open("TRIAL");
  await play.look("trial", "推荐战力");
  await play.tap("btnReward");
  await play.look("trial-pioneers", "未达成");
  await play.close();
  // The trial is still open here, so the look shows it following the command without being opened
  // again.
  await play.command("$trial 800");
  await play.look("trial-chapter-done", "虚位以待");
  await play.command("$trial 1000");
  await play.tap("btnBox");
  await play.see("兵法大成");
  // Leaves and opens the trial anew, to see the finished state from a fresh start too.
  await play.toMain();
  await play.open("TRIAL");
  await play.look("trial-all-done", "兵法大成");
}

export default walk("The military screen with its buildings and soldiers, and both trials", async (play) => {
  await buildings(play);
  await soldiers(play);
  await trials(play);
  await play.becomeChampion();
  // The same two taps as in buildings, now with everything at its highest.
  await play.tap("btnCulture");
  await play.tapCell("list", 1);
  await play.look("military-city-full", "等级1000");
});

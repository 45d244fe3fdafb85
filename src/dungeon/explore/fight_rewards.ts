import { AudioManager } from "#core/audio/audio_manager";
import { AudioConfig } from "#core/audio/audio_config";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { ViewManager } from "#core/views/view_manager";
import type { DungeonHelpReward } from "./dungeon_explore_pto";
import { withServer } from "../health";

export function showFightReward(desc: string, items: readonly RewardEntry[]): void {
  AudioManager.ins.playSound(AudioConfig.GET_ITEM_AWARD);
  void ViewManager.Instance.showView(ViewConfig.ITEM_GET_VIEW, { desc, items: [...items] });
}

export function showHelpReward({ key, items, extra }: DungeonHelpReward): void {
  const {
    markHost,
    markName,
    targetHost,
    targetName,
    hp = 0,
  } = Object.fromEntries(extra.map(({ key, val }) => [key, val.replaceAll('"', "")]));
  const [mate, rival] = [withServer(markHost, markName), withServer(targetHost, targetName)];
  const deed = key === "dungeon.helpWin" ? `击败${rival}` : `攻击${rival}，造成${Number(hp) / 100}%伤害`;
  showFightReward(`协助${mate}${deed}，获得奖励：`, items);
}

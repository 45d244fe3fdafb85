import type { Child } from "#content/jsx/types";
import { prefab } from "#content/prefab";
import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton, SecondButton, SignButton } from "#core/pieces/buttons";
import { TimePlate } from "#families/pieces/countdown";
import { SkipTick } from "#families/pieces/draw_bar";
import { Seal } from "#families/pieces/parts";
import { PrizeButton } from "../../events/prefabs/pieces";
import { PlayButtons, TAB, WeeklyMenu } from "../../weekly/prefabs/pieces";

interface Props {
  script: string;
  verb: string;
  skipKey: string;
  scene: Child;
  children?: Child;
}

const DrawBoard = ({ script, verb, skipKey, scene, children }: Props) => (
  <node {...TAB} script={script}>
    {scene}
    <TimePlate x={-144} y={420} />
    <PrizeButton x={250} y={396} />
    <IconButton name="btnRank" icon="ranking" text="排行榜" x={250} y={272} />
    <IconButton name="btnReward" icon="trophy" text="排行奖励" x={250} y={148} />
    <rich name="lblCount" y={-170} size={24} color={ink.light} align="center" />
    <sprite frame={kit("frame_dark")} y={-330} w={620} h={264} />
    <PlayButtons verb={verb} y={-298} />
    <SignButton sign="back" name="btnClose" x={-244} y={-406} scale={0.8} />
    <SkipTick storageKey={skipKey} y={-406} />
    <SecondButton small name="btnTips1" text={`${verb}概率`} x={204} y={-406} w={152} />
    {children}
  </node>
);

export default [
  prefab("prefab/weekly_act/trea_hunt/trea_hunt_menu_view", <WeeklyMenu script="TreaHuntMenuView" bg="ui/weekly_act/bg_treasure" />),
  prefab(
    "prefab/weekly_act/trea_hunt/trea_hunt_view",
    <DrawBoard
      script="TreaHuntView"
      verb="寻宝"
      skipKey={LocalStorageConfig.TREA_HUNT_SKIP_ANIMATION}
      scene={
        <sprite frame="ui/weekly_act/bg_treasure_dig" y={132}>
          <nested path="effect/tx_ui_lyxb_idle" y={-120} w={10} h={10} />
        </sprite>
      }
    />,
  ),
  prefab("prefab/weekly_act/war_simulate/war_simulate_menu_view", <WeeklyMenu script="WarSimulateMenuView" bg="ui/weekly_act/bg_camp" />),
  prefab(
    "prefab/weekly_act/war_simulate/war_simulate_view",
    <DrawBoard
      script="WarSimulateView"
      verb="演武"
      skipKey={LocalStorageConfig.WAR_SIM_SKIP_ANIMATION}
      scene={<sprite frame="ui/weekly_act/img_sand_table" y={90} />}
    >
      <MainButton name="btnNext" text="下一轮" y={-320} hidden />
      <sprite name="imgFinishBg" frame={kit("frame_shade")} y={-20} w={400} h={120} hidden />
      <Seal name="imgFinish" text="已完成" y={-20} />
    </DrawBoard>,
  ),
];

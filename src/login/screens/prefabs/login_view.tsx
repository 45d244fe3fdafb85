import { prefab, scene } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";
import { MainButton, RedButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Frame } from "#core/pieces/frames";
import { ScrollingText } from "#core/pieces/panel";
import confirmDialog from "#core/tips/prefabs/sure_tip_view";

const screen = { top: 0, bottom: 0, left: 0, right: 0 };
const outlined = { color: ink.light, outlineColor: ink.outline, outlineWidth: 4 };

const AGE_NOTICE = [
  "1、本游戏是一款以三国为题材的策略游戏，适用于年满16周岁及以上的用户，建议未成年人在家长监护下使用游戏产品。",
  "2、本游戏以三国时期的历史为背景，人物与故事经过艺术加工，玩家在游戏中招募武将、建设城池、指挥战斗，请勿与真实历史混淆。",
  "3、本游戏中有用户实名认证系统，认证为未成年人的用户将接受以下管理：未满8周岁的用户不能付费；8周岁以上未满16周岁的用户，单次充值金额不得超过50元人民币，每月充值金额累计不得超过200元人民币；16周岁以上的未成年用户，单次充值金额不得超过100元人民币，每月充值金额累计不得超过400元人民币。未成年人用户仅可在周五、周六、周日和法定节假日每日20时至21时登录游戏。",
  "4、本游戏以策略搭配和资源经营为主要玩法，有助于锻炼玩家的规划能力与思维能力，让玩家在排兵布阵中感受三国文化。",
  // The icons ask for it wherever players see them, also in store apps.
  "图标：game-icons.net，作者 Lorc、Delapouite 等（CC BY 3.0，有改动）。字体：Noto Serif SC、Ma Shan Zheng（SIL OFL 1.1）。",
].join("\n\n");

const ServerCell = () => <MainButton name="cell" text="服务器" textName="buttonLabel" w={500} h={72} script="ServerItem" />;

const loginView = prefab(
  "main_scene/prefab/login/login_view",
  <node w={750} h={1340} widget={screen} script="LoginView">
    <block w={750} h={1340} widget={screen} />
    <sprite name="bg" frame="main_scene/ui/bg_login" w={750} h={1624}>
      <sprite frame="main_scene/ui/img_title" y={477} />
    </sprite>
    <sprite
      name="nodeForm"
      frame={kit("frame_popup")}
      w={640}
      h={300}
      ay={0}
      y={-520}
      layout={{ type: "column", gapY: 16, padTop: 44, padBottom: 40, resize: true }}
      hidden
    >
      <node name="rowUser" w={520} h={68}>
        <label name="lblUser" text="用户名" size={28} color={ink.title} x={-212} />
        <sprite
          name="edUser"
          frame={kit("input_field")}
          x={52}
          w={416}
          h={68}
          comps={[{ type: "FilterEditBox", placeholder: "请输入账号", maxLength: 24, size: 28, color: ink.body }]}
        />
      </node>
      <list name="listServers" w={520} h={78} gap={6} hidden>
        <ServerCell />
      </list>
      <label name="lblHint" text="输入用户名，点击服务器进入游戏" size={22} color={ink.body} hidden />
    </sprite>
    <MainButton name="btnLogin" text="登 录" w={300} textSize={34} y={-385} hidden />
    <label
      name="gameTips"
      text={"抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。\n适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。"}
      size={20}
      lineHeight={32}
      {...outlined}
      color={ink.quiet}
      align="center"
      widget={{ bottom: 160, centerX: 0 }}
    />
    <label name="lblStatus" text="" size={22} {...outlined} w={620} align="center" wrap y={-250} hidden />
    <RedButton name="btnClean" text="清理缓存" y={-340} hidden />
    <label name="lblConnect" text="连接中..." size={26} {...outlined} w={500} h={36} align="center" widget={{ bottom: 104, centerX: 0 }} />
    <Bar name="loadingBar" w={560} widget={{ bottom: 64, centerX: 0 }} hidden />
    <label
      name="lblVersion"
      text="v1.0.0"
      size={20}
      {...outlined}
      color={ink.quiet}
      ax={0}
      w={200}
      h={28}
      align="left"
      widget={{ bottom: 14, left: 16 }}
    />
    <label
      name="lblStep"
      text="(S00)"
      size={20}
      {...outlined}
      color={ink.quiet}
      ax={1}
      w={200}
      h={28}
      align="right"
      widget={{ bottom: 14, right: 16 }}
    />
    <node name="viewNode" w={750} h={1340} widget={screen}>
      <button name="btnYear" w={190} h={64} widget={{ top: 6, right: 12 }}>
        <sprite frame={kit("frame_tip")} w={186} h={52} />
        <label text="16+ 适龄提示" size={22} color={ink.gold} />
      </button>
    </node>
    <node name="yearTipsNode" w={750} h={1340} widget={screen} comps={[{ type: "BlockInput" }]} hidden>
      <sprite frame={kit("white")} w={750} h={1624} color="#000000" alpha={150} />
      <Board title="适龄提示" w={686} h={1060}>
        <ScrollingText w={580} h={890}>
          <label name="lblYear" text={AGE_NOTICE} w={570} size={26} lineHeight={42} color={ink.body} align="left" wrap />
        </ScrollingText>
      </Board>
    </node>
  </node>,
);

export default [
  loginView,
  /** The scene in which the whole game runs: the login screen, and above it the layers of all views. */
  scene(
    "main_scene/scene_main",
    <node name="scene_main" w={750} h={1340} widget={screen}>
      <node name="Game" script="TarnGame" />
      <node name="Canvas" w={750} h={1340} widget={screen}>
        <nested of={loginView} name="login_view" />
      </node>
    </node>,
  ),
  /** Lies over the game while its line is mended. */
  prefab(
    "common/prefab/reconnect_cover_view",
    <node w={750} h={1340} widget={screen} script="ReconnectView">
      <sprite frame={kit("white")} w={750} h={1624} color="#000000" alpha={160} />
      <block w={750} h={1340} widget={screen} />
      {/* So high that it hides the waiting cover's. */}
      <sprite frame={kit("frame_tip")} w={420} h={190} />
      <label name="lblWait" text="游戏重连中..." size={30} color={ink.light} />
    </node>,
  ),
  /** The confirm dialog once more, so that agreeing to the rules keeps apart from all other questions. */
  prefab("main_scene/prefab/login/private_cornfirm_view", { ...structuredClone(confirmDialog.root), name: "private_cornfirm_view" }),
  /** An agreement, page below page. */
  prefab(
    "main_scene/prefab/login/private_detail_view",
    <node w={750} h={1340} widget={screen} script="PrivateDetailView">
      <Frame w={686} h={1120} />
      <scroll name="scroll" w={610} h={960} y={-20} comps={[{ type: "ScrollText" }]}>
        <node name="nodePages" w={600} h={100} ay={1} layout={{ type: "column", resize: true }} />
      </scroll>
      <node name="scrollBar" w={6} h={960} x={312} y={-20}>
        <sprite frame={kit("white")} w={6} h={960} color={ink.title} alpha={40} />
        <sprite name="imgThumb" frame={kit("white")} w={6} h={240} y={360} color={ink.title} alpha={200} />
      </node>
    </node>,
  ),
];

import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, MainButton, SignButton } from "#core/pieces/buttons";
import { Bar } from "#core/pieces/controls";
import { Frame } from "#core/pieces/frames";
import { Cost } from "#core/pieces/items";
import { RedDot, SectionTitle } from "#core/pieces/marks";
import { art, Seal } from "#families/pieces/parts";
import { military, Stat } from "../pieces";

const item = prefab(
  "prefab/military/soldier_upgrade_item",
  <button w={108} h={108} zoom={1} script="SoldierUpgradeItem">
    <sprite name="imgSelect" frame={military("frame_chosen")} w={114} h={114} hidden />
    <sprite name="imgQuality" as="SpriteExtends" w={98} h={98} />
    <sprite name="itemIcon" as="SpriteExtends" w={92} h={92} />
    <label
      name="lblCounts"
      x={42}
      y={-30}
      ax={1}
      w={84}
      h={30}
      size={24}
      color="#ffffff"
      outlineColor={ink.outline}
      outlineWidth={2}
      align="right"
    />
    <RedDot name="redDot" x={42} y={42} />
  </button>,
);

/** The columns and rows of the attributes. */
const [LEFT, RIGHT] = [-152, 152];
const ROWS = [104, 66, 28];
const stat = { w: 284 };

const Next = ({ name }: { name: string }) => (
  <node name={name} x={84} w={116} h={34} hidden>
    <sprite frame={kit("arrow_right")} x={-50} w={18} h={22} />
    <label name="lblNext" x={-36} ax={0} w={94} h={34} size={24} color={ink.good} align="left" />
  </node>
);

const BonusCell = ({ name, x, color, arrow }: { name: string; x: number; color: string; arrow?: boolean }) => (
  <sprite name={name} frame={art(arrow ? "card_lit" : "card")} x={x} y={-80} w={260} h={88}>
    <label name="lblName" x={-60} w={100} h={36} size={26} color={ink.body} align="center" />
    <label name="lblValue" x={54} w={126} h={36} size={26} color={color} align="center" />
    {arrow && <sprite frame={kit("arrow_right")} x={-x} w={26} h={32} />}
  </sprite>
);

const Arrow = ({ name, x }: { name: string; x: number }) => (
  <button name={name} frame={kit("btn_round_dark")} x={x} y={330} w={72} h={72}>
    <sprite frame={kit(x < 0 ? "arrow_left" : "arrow_right")} w={26} h={32} />
  </button>
);

const view = (
  <node w={750} h={1340} script="MilitaryDetailView">
    <Frame name="common" w={686} h={1200} />
    <node name="pnlContent" w={646} h={1160}>
      <sprite frame="ui/military/bg_drill_ground" y={358} />
      <SectionTitle text="属性" y={154} />
      <sprite frame={kit("frame_inner")} y={67} w={630} h={126} />
      <Stat text="攻击" label="lblAtk" x={LEFT} y={ROWS[0]} indent={60} {...stat}>
        <Next name="atkLevelUp" />
      </Stat>
      <Stat text="血量" label="lblHp" x={RIGHT} y={ROWS[0]} indent={60} {...stat}>
        <Next name="hpLevelUp" />
      </Stat>
      <Stat text="攻击距离" label="lblRange" x={LEFT} y={ROWS[1]} {...stat} />
      <node name="buildingNode">
        <sprite name="spBase" as="SpriteExtends" y={326} w={80} h={80} scale={1.9} />
        <sprite name="spItem" as="SpriteExtends" y={326} w={80} h={80} />
        <sprite frame={kit("frame_tip")} y={216} w={480} h={46}>
          <label name="lblGrade" x={-130} w={170} h={34} size={24} color={ink.gold} align="center" />
          <label name="lblPlace" x={94} w={250} h={34} size={24} color={ink.light} align="center" />
        </sprite>
        <Stat text="伤害类型" label="lblAtkType" x={RIGHT} y={ROWS[1]} {...stat} />
        <Stat text="攻击偏好" label="lblHabit" x={LEFT} y={ROWS[2]} {...stat} />
        <Stat text="目标" label="lblTarget" x={RIGHT} y={ROWS[2]} {...stat} />
      </node>
      <node name="soldierNode">
        <sprite name="spSoldier" as="SpriteExtends" y={382} w={214} h={300} />
        <sprite frame={kit("frame_tip")} y={216} w={480} h={46}>
          <label name="lblLevel" x={-164} w={124} h={34} size={24} color={ink.gold} align="center" />
          <Bar name="barExp" label="lblExp" x={64} w={320} color="green" />
        </sprite>
        <MainButton small name="btnActive" text="出 战" x={-222} y={478} hidden />
        <Stat text="移动速度" label="lblSpeed" x={RIGHT} y={ROWS[1]} {...stat} />
      </node>
      <IconButton name="btnArchive" icon="star" text="成 就" red="archiveRed" x={244} y={456} />
      <Arrow name="btnPre" x={-254} />
      <Arrow name="btnNext" x={254} />
      <SectionTitle text="效果" y={-28} />
      <sprite frame={kit("frame_inner")} y={-90} w={630} h={80} />
      <label name="lblDesc" y={-90} w={580} h={68} size={24} lineHeight={32} color={ink.body} align="center" wrap />

      <sprite name="lockNode" frame={art("card")} y={-330} w={590} h={340} hidden>
        <sprite frame={kit("lock")} y={110} w={56} h={56} color={ink.button} />
        <label name="lblUnlockCond" y={42} w={550} h={40} size={28} color={ink.body} align="center" />
        <label name="lblUnlockVal" y={-6} w={550} h={40} size={28} align="center" />
        <MainButton name="btnUnlock" text="解 锁" y={-96} hidden />
      </sprite>

      <node name="unlockNode" hidden>
        <node name="bonusNode" y={-164}>
          <SectionTitle text="统帅加成" />
          <SignButton sign="help" name="btnAddTips" x={268} y={6} />
          <BonusCell name="curBonus" x={-156} color={ink.title} />
          <BonusCell name="nextBonus" x={156} color={ink.good} arrow />
        </node>
        <sprite frame={kit("line")} y={-322} w={580} />
        <Cost name="costNode" icon="iconCost" y={-372} hidden />
        <list
          name="upgradeItemList"
          cell={item.path}
          x={-116}
          y={-422}
          w={364}
          h={124}
          direction="horizontal"
          gap={12}
          padLeft={8}
          repeatSelect
          elastic={false}
          hidden
        />
        <button name="btnMultiCheck" x={194} y={-370} w={190} h={64} zoom={1} hidden>
          <sprite frame={kit("tick_box")} x={-66} />
          <sprite name="iconCheck" frame={kit("tick")} x={-64} y={4} />
          <label text="训练10次" x={22} size={24} color={ink.body} />
        </button>
        <MainButton name="btnLevelUp" text="升 级" textName="lblLevelUp" red="levelUpRed" y={-454} hidden />
        <Seal name="tagMax" text="已满级" y={-420} />
      </node>
    </node>
  </node>
);

export default [item, prefab("prefab/military/military_details_view", view)];

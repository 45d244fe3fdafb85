import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { SignButton } from "#core/pieces/buttons";
import { EmptyHint, RedDot } from "#core/pieces/marks";
import { GiftPack } from "#families/pieces/gift_pack";
import { art } from "#families/pieces/parts";
import { Tag, WelfarePage } from "../../prefabs/pieces";

const CHEST = { x: 200, y: 396, w: 130, h: 150 };

export default prefab(
  "prefab/act_gift/act_gift_view",
  <WelfarePage script="ActGiftView" title="每日特惠" banner="ui/welfare/bg_daily_discount">
    <button name="btnClick" {...CHEST}>
      <sprite frame={art("halo")} y={14} w={170} h={170} />
      <sprite frame={kit("icon_chest_off01")} y={18} w={110} h={110} />
      <Tag text="免费领取" y={-54} />
      <RedDot x={48} y={56} hidden={false} />
    </button>
    <node name="freeTaken" {...CHEST} hidden>
      <sprite frame={kit("icon_chest_on01")} y={18} w={110} h={110} />
      <Tag text="明日再来" y={-54} dark />
    </node>
    <SignButton sign="help" name="btnTips" x={302} y={478} />
    <list name="list" y={-122} w={660} h={816} gap={12} padTop={6} select="none">
      <GiftPack name="cell" w={656} script="ActGiftItem" sealText="已领取">
        <label
          name="flag"
          text={"立即获取1个无双武将自选，\n 并可连续7天领取下方礼包"}
          x={-44}
          y={-26}
          w={310}
          h={70}
          size={22}
          lineHeight={32}
          color={ink.chosen}
          wrap
          hidden
        />
        <Tag name="getNode" text="已购买" x={104} y={58} hidden />
      </GiftPack>
    </list>
    <EmptyHint text="礼包正在筹备中" y={-100} />
  </WelfarePage>,
);

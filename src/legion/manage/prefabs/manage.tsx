import { prefab, ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton, RedButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { EmptyHint, SectionTitle } from "#core/pieces/marks";
import { ROW } from "#families/pieces/parts";
import { Emblems, field, JoinTerms, Notice, PersonRow } from "../../prefabs/pieces";

const legion = (name: string): string => `ui/legion/atlas/legion:${name}`;

export default [
  prefab(
    "prefab/legion/legion_avatar",
    <button w={230} h={290} script="LegionAvatar" props={{ selectedMode: 1, selectedFlag: ref("chosen") }}>
      <sprite frame={kit("frame_inner")} w={230} h={290} />
      <node name="chosen" hidden>
        <sprite frame={legion("frame_chosen")} w={230} h={290} />
        <sprite frame={kit("tick")} x={84} y={-114} />
      </node>
      <sprite frame={legion("emblem_banner")} />
      <sprite name="headImg" as="SpriteExtends" y={22} w={110} h={110} />
      <label name="imgCur" text="使用中" y={-56} size={24} color={ink.gold} hidden />
    </button>,
  ),
  prefab(
    "prefab/legion/legion_change_avtar_view",
    <Popup script="LegionChangeAvatarView" title="更换徽记" frame="bg" gap={30}>
      <Emblems />
      <MainButton name="btnSure" text="确 定" />
    </Popup>,
  ),
  prefab(
    "prefab/legion/legion_manager_view",
    <Popup script="LegionManagerView" title="军团管理">
      <SectionTitle text="军团公告" />
      <sprite frame={kit("frame_inner")} w={ROW} h={150}>
        <Notice w={ROW - 40} h={126} />
        <edit name="editNotice" as="FilterEditBox" {...field} w={ROW} h={150} size={24} input="multiline" placeholder="这里可以写公告哦!" />
      </sprite>
      <SecondButton small name="btnRevise" text="修改公告" w={170} />
      <SectionTitle text="入团条件" name="lblTerms" />
      <JoinTerms power="editBox" />
      <MainButton name="btnSure" text="保 存" />
    </Popup>,
  ),
  prefab(
    "prefab/legion/legion_apply_item",
    <PersonRow script="LegionApplyItem">
      <RedButton small name="btnRefuse" text="拒 绝" x={96} w={128} />
      <MainButton small name="btnAgree" text="同 意" x={228} w={128} />
    </PersonRow>,
  ),
  prefab(
    "prefab/legion/legion_apply_view",
    <Popup script="LegionApplyView" title="入团申请" frame="bg">
      <node w={ROW} h={640}>
        <list name="list" w={ROW} h={640} gap={6} select="none" cell="prefab/legion/legion_apply_item" />
        <EmptyHint text="暂无入团申请" />
      </node>
    </Popup>,
  ),
];

import { prefab } from "../../../content/prefab";

/** The platform draws the friends' ranks over the panel. */
export default prefab(
  "prefab/wechat/wx_rank_view",
  <node w={750} h={1340} script="WxRankView">
    <block w={750} h={1700} />
    <sprite name="bg" frame="common/atlas/common:frame_popup" w={660} h={960} />
    <label name="lblTitle" text="好友排行" size={40} font="title" color="#985a3c" y={420} />
    <button name="btnClose" frame="common/atlas/common:btn_close" x={300} y={450} />
  </node>,
);

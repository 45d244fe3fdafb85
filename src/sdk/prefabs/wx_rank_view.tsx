import { prefab } from "#content/prefab";
import { Board } from "#core/pieces/board";
import { EmptyHint } from "#core/pieces/marks";

/** The platform draws the friends' ranks over the panel. */
export default prefab(
  "prefab/wechat/wx_rank_view",
  <node w={750} h={1340} script="WxRankView">
    <block w={750} h={1700} />
    <Board title="好友排行" w={686} h={960}>
      <EmptyHint text="好友排行请在微信小游戏中查看" y={40} />
    </Board>
  </node>,
);

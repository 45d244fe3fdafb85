import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { Board } from "#core/pieces/board";

export default prefab(
  "prefab/shop/qrcode_pay_view",
  <node w={750} h={1340} script="QRCodePayView">
    <sprite name="cover" frame={kit("white")} mode="sliced" w={750} h={1700} color="#000000" alpha={170} />
    <Board title="扫码支付" w={600} h={700}>
      <sprite name="bgCode" frame={kit("white")} mode="sliced" w={480} h={480} y={20} />
      <graphics name="imgCode" w={480} h={480} y={20} />
      <label name="lblDesc" text="请使用手机扫描二维码完成支付" size={26} color={ink.body} y={-270} />
    </Board>
  </node>,
);

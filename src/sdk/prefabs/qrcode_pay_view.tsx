import { prefab } from "../../../content/prefab";

export default prefab(
  "prefab/shop/qrcode_pay_view",
  <node w={750} h={1340} script="QRCodePayView">
    <sprite name="cover" frame="common/atlas/common:white" mode="sliced" w={750} h={1700} color="#000000" alpha={170} />
    <node name="panel" w={560} h={700}>
      <sprite name="bg" frame="common/atlas/common:frame_popup" w={560} h={700} />
      <block w={560} h={700} />
      <label name="lblTitle" text="扫码支付" size={40} font="title" color="#985a3c" y={290} />
      <sprite name="bgCode" frame="common/atlas/common:white" mode="sliced" w={440} h={440} y={10} />
      <graphics name="imgCode" w={360} h={360} y={10} />
      <label name="lblDesc" text="请使用手机扫描二维码完成支付" size={24} color="#70594d" y={-260} />
      <button name="btnClose" frame="common/atlas/common:btn_close" x={250} y={320} />
    </node>
  </node>,
);

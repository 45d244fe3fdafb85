import { ink, kit, symbol } from "#core/pieces/art";
import { CountBadge } from "#core/pieces/marks";
import { face, type FamilyProps } from "./parts";

const usual = { line: "chatLabel", badge: "chatRed", unread: "lblChatNum" };

/** The newest line of the talk and the unread count, as one button; `ChatFace` can keep it up to date: 722 x 64. */
export const ChatStrip = ({ names, name = "btnChat", w = 722, ...root }: FamilyProps<typeof usual>) => {
  const n = { ...usual, ...names };
  const comps = face("ChatFace", { line: [n.line, "Label"], badge: n.badge, unread: [n.unread, "Label"] });
  return (
    <button name={name} w={w} h={64} zoom={0.99} comps={comps} {...root}>
      <sprite frame={kit("res_bg")} w={w} h={40} />
      <sprite frame={symbol("chat")} x={27 - w / 2} w={28} h={28} />
      <label name={n.line} x={51 - w / 2} ax={0} w={w - 110} h={34} size={21} color={ink.light} align="left" />
      <CountBadge name={n.badge} num={n.unread} x={w / 2 - 31} />
    </button>
  );
};

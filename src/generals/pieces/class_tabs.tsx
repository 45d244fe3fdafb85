import { RedDot } from "#core/pieces/marks";

/** The four classes at the foot of both pages of the general screen. */
export const ClassTabs = () => (
  <list name="itemTap" y={-524} w={500} h={88} direction="horizontal" gap={56} padLeft={6} padRight={6} elastic={false}>
    <button name="tab" w={80} h={80} zoom={1} script="TypeTapItem">
      <sprite name="choose" as="SpriteExtends" w={88} h={88} />
      <sprite name="img" as="SpriteExtends" w={88} h={88} />
      <RedDot x={28} y={28} />
    </button>
  </list>
);

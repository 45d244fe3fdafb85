import { prefab } from "#content/prefab";
import { kit } from "#core/pieces/art";
import { Page } from "#core/pieces/frames";
import { ComparedRow, TeamSlot, WeaponSlot } from "#growth/pieces/slots";

const Slots = ({ size, count }: { size: number; count: number }) => (
  <row gap={10}>
    {Array.from({ length: count }, () => (
      <TeamSlot size={size} />
    ))}
  </row>
);

export default prefab(
  "showroom/slots",
  <Page script="ShowroomPage" title="槽 位">
    <column y={-30} w={700} gap={18} padding={[28, 16]} frame={kit("paper")}>
      <Slots size={208} count={3} />
      <Slots size={136} count={4} />
      <Slots size={124} count={5} />
      <Slots size={100} count={6} />
      <row gap={10}>
        {[0, 1, 2, 3, 4].map(() => (
          <WeaponSlot />
        ))}
      </row>
      {[0, 1].map(() => (
        <row gap={50}>
          <ComparedRow />
          <ComparedRow />
        </row>
      ))}
    </column>
  </Page>,
);
